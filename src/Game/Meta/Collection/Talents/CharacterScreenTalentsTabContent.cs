using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards.Sources;
using Corvane.Meta.Shop;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Talents;

/// <summary>
/// The tab of a tower's popup with its talents. The player opens them here, section by section, and chooses one of each section for his deck.
/// </summary>
public sealed class CharacterScreenTalentsTabContent(
    TalentSections sections, CharactersStateData characters, TowerNotes notes, PriceTags prices, Checkout checkout, ItemSources sources,
    LocalizationManager texts) : Behaviour
{
    private const float Pitch = 163, Edge = 26, SentenceHeight = 116, ButtonsHeight = 204;

    private readonly SceneObject _panel = new("Sections", Rect.Top(0)) { new Visual(new PanelLook { Radius = 40, HasShadow = false }) };
    private readonly SceneObject _way = Parts.Show(new(), new FlatLook(Palette.Yellow.Full)), _wholeWay = Parts.Show(new(), new FlatLook(Palette.Ink));
    private readonly Label _description = new("", Lettering.Plain(38)) { Wraps = true };
    private readonly DealButton _forGold = new(new("", default)), _forGems = new(new("", default) { Tones = Palette.Blue });
    private readonly SceneObject _buttons = new("Prices", Rect.Bottom(ButtonsHeight));
    private TalentsLevelItem[] _items = [];
    private TowerConfig _tower = null!;
    private TalentConfig _picked = null!;

    /// <summary>The index of the section that could be opened when the tab was last updated. Null if there was none.</summary>
    private int? _next;

    /// <summary>Raised when the player has opened a section.</summary>
    public event Action<TalentSection>? OnOpened;

    /// <summary>The level of the card. 0 if the player doesn't have the tower yet.</summary>
    private int Level => characters.FindById(_tower.Id) is { Found: true, Level: var level } ? level : 0;

    /// <summary>Returns the height that the talents need, in canvas units.</summary>
    public static float HeightOf(int sections) => sections * Pitch + 2 * Edge + SentenceHeight + ButtonsHeight;

    public void Initialize(TowerConfig tower)
    {
        _tower = tower;
        _items = [.. sections.Of(tower.Id).Select(section => new TalentsLevelItem(section, texts))];
        _panel.Rect!.Height = _items.Length * Pitch + 2 * Edge;
        _panel.Add(_wholeWay);
        _panel.Add(_way);
        for (var i = 0; i < _items.Length; i++)
        {
            _panel.Add(new SceneObject($"Section {i + 1}", Rect.At(0, Edge + i * Pitch, 924, TalentsLevelItem.Height)) { _items[i] });
            foreach (var icon in _items[i].Icons)
            {
                var item = _items[i];
                icon.Clicked += () => Pick(item, icon.Talent);
            }
        }
        // A deck that was repaired, or whose talent an update has removed, uses the first one again.
        foreach (var item in _items)
            if (sections.GetApplied(item.Section) is null) sections.Apply(item.Section, item.Section.Talents[0]);
        _picked = sections.GetApplied(_items[0].Section) ?? _items[0].Section.Talents[0];
    }

    public void UpdateView()
    {
        var (next, level) = (sections.FindNext(_tower.Id), Level);
        // If another section can be opened now, it is selected, so that the player sees its price.
        if (next is not null && next.Index != _next) _picked = next.Talents[0];
        _next = next?.Index;
        foreach (var item in _items)
            item.UpdateItem(
                sections.GetApplied(item.Section), _picked, sections.IsOpen(item.Section), level >= item.Section.Level, item.Section.Index == next?.Index);
        ShowWay(level);
        _description.Text = notes.Describe(_tower, _picked);
        // If a talent of another section is selected, the price of the next one would look like the price of that talent.
        _buttons.Active = _picked.SectionIndex == next?.Index;
        if (next is null) return;
        var (gold, tokens, gems) = next.Price;
        var open = texts.GetLocalization("OPEN_KEY").ToUpper(texts);
        _forGold.Look = new(open, prices.Of(gold), prices.Of(tokens)) { Lip = 14, Radius = 42, IsAffordable = sections.CanPay([gold, tokens]) };
        _forGems.Look = new(open, prices.Of(gems)) { Lip = 14, Radius = 42, Tones = Palette.Blue, IsAffordable = sections.CanPay([gems]) };
        _forGold.Breathes = _forGold.Look.IsAffordable;
    }

    protected override void OnAwake()
    {
        _forGold.Sound = _forGems.Sound = ESound.UX_UpgradeBtn;
        _forGold.Clicked += () => Forget(Open(forGems: false));
        _forGems.Clicked += () => Forget(Open(forGems: true));
        _buttons.Add(new SceneObject("For gold", Rect.At(0, 14, 544, 150)) { _forGold });
        _buttons.Add(new SceneObject("For gems", Rect.At(562, 14, 362, 150)) { _forGems });
        Object.Add(_panel);
        Object.Add(new SceneObject("Talent text", Rect.Fill(20, _panel.Rect!.Height, 104, ButtonsHeight)) { _description });
        Object.Add(new SceneObject("About talents", Rect.At(844, _panel.Rect.Height + 22, 72, 68))
        {
            new Button(ButtonLook.Info with { Lip = 8 }, Explain),
        });
        Object.Add(_buttons);
        UpdateView();
    }

    /// <summary>Opens the popup that explains talents.</summary>
    private void Explain() => Object.GetInParents<Screen>()!.OpenAbove<TalentsInfoScreen>();

    /// <summary>Selects a talent. If its section is open, the current deck uses the talent from now on.</summary>
    private void Pick(TalentsLevelItem item, TalentConfig talent)
    {
        _picked = talent;
        sections.Apply(item.Section, talent);
        UpdateView();
    }

    /// <summary>Pays for the next section, or shows where to get what is missing.</summary>
    private async Task Open(bool forGems)
    {
        if (sections.FindNext(_tower.Id) is not { } next) return;
        if (forGems && !await checkout.AskForGems(next.Price.HardCurrency)) return;
        if (sections.TryOpen(_tower.Id, forGems))
        {
            // The player has read about this one of its talents, so he expects his deck to use it.
            sections.Apply(next, _picked);
            UpdateView();
            OnOpened?.Invoke(next);
            return;
        }
        var missing = forGems ? next.Price.HardCurrency : sections.CanPay([next.Price.TalentToken]) ? next.Price.SoftCurrency : next.Price.TalentToken;
        Forget(sources.Offer(missing));
    }

    /// <summary>Draws the line through all sections, filled up to the card's level.</summary>
    private void ShowWay(int level)
    {
        const float x = 58, width = 24;
        var first = Edge + TalentsLevelItem.Height / 2;
        _wholeWay.Rect!.Put(new(x - 5, first), new(width + 10, (_items.Length - 1) * Pitch));
        var reached = 0f;
        for (var i = 1; i < _items.Length; i++)
        {
            var (from, to) = (_items[i - 1].Section.Level, _items[i].Section.Level);
            reached += Math.Clamp((level - from) / (float)(to - from), 0, 1);
        }
        _way.Rect!.Put(new(x, first), new(width, reached * Pitch));
    }
}
