using System.Numerics;
using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Rewards.Sources;
using Corvane.Meta.Shop.Premium;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Emojis;

/// <summary>
/// The emoji tab of the collection, grouped by how the player gets them. He taps an emoji, then the one of his eight that it replaces.
/// </summary>
public sealed class EmojisContainer : Behaviour, ICollectionPage
{
    private static readonly EGroupKeyEmoji[] Groups = [EGroupKeyEmoji.Default, EGroupKeyEmoji.BattlePass, EGroupKeyEmoji.Rating, EGroupKeyEmoji.Status];
    private static readonly Vector2 Cell = new(232, 166);

    private readonly EmojiDeck _deck;
    private readonly ItemSources _sources;
    private readonly LocalizationManager _texts;
    private readonly ItemsPanel _sent;
    private readonly ItemsPanel[] _groups;
    private readonly Button _use = new(new());
    private readonly SceneObject _useButton;
    private bool _isReplacing;

    public EmojisContainer(EmojiDeck deck, ItemSources sources, LocalizationManager texts)
    {
        (_deck, _sources, _texts) = (deck, sources, texts);
        _sent = new(CreateView);
        _groups = [.. Groups.Select(group => new ItemsPanel(CreateView)
        {
            Header = CollectionParts.Heading(texts.GetLocalization($"GROUP_{(int)group}", "Emoji").ToUpper(texts)),
        })];
        _useButton = new("Use", new()) { _use };
        Beside.Active = false;
    }

    public event Action? OnChanged;

    /// <summary>Raised to show a note about an emoji. Passes the emoji's object, the text and the name of an icon.</summary>
    public event Action<SceneObject, string, string>? OnTold;

    /// <summary>An area behind all cards, active while an emoji is selected. A tap on it cancels the selection.</summary>
    public SceneObject Beside { get; } = new("Beside", Rect.Fill()) { new LayoutElement { Ignored = true } };

    public string FoundText => $"{_deck.CountFound}/{_deck.CountAll}";

    public IEnumerable<ICardAnimator> Cards => _groups.SelectMany(static group => group.Views).OfType<ICardAnimator>();

    /// <summary>The selected emoji. Null for none.</summary>
    private EmojiViewConfig? Chosen
    {
        get;
        set => Beside.Active = (field = value) is not null;
    }

    /// <summary>Creates the panel with the eight emoji that can be sent in battle, for the top of the page.</summary>
    public SceneObject ComposeDeck()
    {
        var panel = new SceneObject("Sent emoji", Rect.At(0, 0, 1032, 520))
        {
            new Visual(new PanelLook { Radius = 44 }),
            Parts.Text(Rect.At(32, 24, 600, 64), _texts.GetLocalization("IN_BATTLE", "Emoji").ToUpper(_texts), Lettering.Loud(46), TextAlign.Left),
            new SceneObject("Eight", Rect.At(22, 106, 988, 400)) { _sent, new Grid { Columns = 4, Cell = Cell, Spacing = new(18, 26) } },
        };
        _sent.OnItemClicked += (view, model) => ClickSent(view, (EmojiViewModel)model);
        return panel;
    }

    public void UpdateView()
    {
        _sent.Model = _deck.Sent;
        for (var i = 0; i < Groups.Length; i++) _groups[i].Model = _deck.GetGroup(Groups[i], Chosen);
        PlaceButton();
    }

    /// <summary>Cancels the selection of an emoji and the choice of the one it replaces.</summary>
    public void DisableChoosingProcess()
    {
        (Chosen, _isReplacing) = (null, false);
        foreach (var view in Cards.OfType<ItemView>()) view.Object.Alpha = 1;
        foreach (var view in _sent.Views.OfType<ICardAnimator>()) view.SetShake(false);
    }

    protected override void OnAwake()
    {
        for (var i = 0; i < Groups.Length; i++)
        {
            Object.Add(_groups[i].Header!);
            Object.Add(new SceneObject($"{Groups[i]} emoji", Rect.At(0, 0, 1004, 0))
            {
                _groups[i],
                new Grid { Columns = 4, Cell = Cell, Spacing = new(25.3f, 30) },
            });
            _groups[i].OnItemClicked += (view, model) => Click(view, (EmojiViewModel)model);
        }
        Beside.Add(new PointerArea(() =>
        {
            DisableChoosingProcess();
            OnChanged?.Invoke();
        }));
        _use.Clicked += () =>
        {
            if (_deck.IsFound(Chosen!)) BeginReplacing();
            else Forget(ShowPremium());
        };
    }

    private EmojiContainerView CreateView() => new(_texts);

    private void Click(ItemView view, EmojiViewModel emoji)
    {
        DisableChoosingProcess();
        _deck.MarkSeen(emoji.Config);
        // Premium emoji have a button even if the player lacks them: it leads to the premium status.
        var hasButton = emoji.IsFound || emoji.Config.IsPremiumStatus;
        if (hasButton) Chosen = emoji.Config;
        OnChanged?.Invoke();
        // The button is on the lower edge of the emoji, which the menu's tabs can cover.
        if (hasButton) Object.GetInParents<ScrollView>()?.Reveal(view.Object, 0.3f);
        Tell(view, emoji);
    }

    /// <summary>Makes the tapped emoji larger for a moment, and shows a note that says how to get it.</summary>
    private void Tell(ItemView view, EmojiViewModel emoji)
    {
        ((EmojiContainerView)view).SetPunchScale();
        OnTold?.Invoke(view.Object, _sources.Describe(new(EInventoryType.Emoji, 1, emoji.Config.Id)), emoji.IsFound ? "ui/info" : "ui/lock");
    }

    private async Task ShowPremium()
    {
        await Object.GetInParents<Screen>()!.OpenSubScreen<PremiumStatusInfoScreen>();
        if (IsAlive) OnChanged?.Invoke();
    }

    /// <summary>Lets the player choose which of his eight emoji is replaced. The others fade, and the eight tremble.</summary>
    private void BeginReplacing()
    {
        _isReplacing = true;
        foreach (var view in Cards.OfType<EmojiContainerView>()) view.Object.Alpha = view.EmojiModel.IsChosen ? 1 : 0.4f;
        foreach (var view in _sent.Views.OfType<ICardAnimator>()) view.SetShake(true);
        Object.GetInParents<ScrollView>()!.JumpTo(0, 0.3f);
        OnTold?.Invoke(_sent.Views[^1].Object, _texts.GetLocalization("WHICH_GOES", "Emoji"), "ui/refresh");
        PlaceButton();
    }

    private void ClickSent(ItemView view, EmojiViewModel emoji)
    {
        var (chosen, isReplacing) = (Chosen, _isReplacing);
        DisableChoosingProcess();
        if (isReplacing && chosen is not null) _deck.Replace(emoji.Config, chosen);
        else Chosen = emoji.Config;
        OnChanged?.Invoke();
        if (!isReplacing) Tell(view, emoji);
        else _sent.Views.OfType<EmojiContainerView>().FirstOrDefault(sent => sent.EmojiModel.Config == chosen)?.SetPunchScale();
    }

    /// <summary>Places the button for the selected emoji on its lower edge.</summary>
    private void PlaceButton()
    {
        var view = Cards.OfType<EmojiContainerView>().FirstOrDefault(static view => view.EmojiModel.IsChosen);
        _useButton.Active = view is not null && !_isReplacing;
        if (view is null) return;
        _use.Interactable = !_deck.IsSent(view.EmojiModel.Config);
        var text = !view.EmojiModel.IsFound ? "PREMIUM_TITLE" : _use.Interactable ? "Emoji/USE" : "USED_KEY";
        _use.Look = new(_texts.GetLocalization(text).ToUpper(_texts))
        {
            Tones = view.EmojiModel.IsFound ? Palette.Green : Palette.Purple, Lip = 8, TextSize = 38,
        };
        _useButton.MoveTo(view.Object);
        _useButton.Rect!.Put(new(16, Cell.Y - 58), new(Cell.X - 32, 66));
    }
}
