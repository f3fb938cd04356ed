using System.Numerics;
using Corvane.Config;
using Corvane.Data;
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

/// <summary>All emoji by where they come from. One is touched, then one of the eight that it takes the place of.</summary>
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
    private EmojiViewConfig? _chosen;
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
    }

    public event Action? OnChanged;

    /// <summary>Where an emoji comes from that the player lacks.</summary>
    public event Action<string>? OnTold;

    public string FoundText => $"{_deck.CountFound}/{_deck.CountAll}";

    public IEnumerable<ICardAnimator> Cards => _groups.SelectMany(static group => group.Views).OfType<ICardAnimator>();

    /// <summary>The row of those that are sent, for the top of the page.</summary>
    public SceneObject ComposeDeck()
    {
        var panel = new SceneObject("Sent emoji", Rect.At(0, 0, 1032, 520))
        {
            new Visual(new PanelLook { Radius = 44 }),
            Parts.Text(Rect.At(32, 24, 600, 64), _texts.GetLocalization("IN_BATTLE", "Emoji").ToUpper(_texts), Lettering.Loud(46), TextAlign.Left),
            new SceneObject("Eight", Rect.At(22, 106, 988, 400)) { _sent, new Grid { Columns = 4, Cell = Cell, Spacing = new(18, 26) } },
        };
        _sent.OnItemClicked += (_, model) => ClickSent((EmojiViewModel)model);
        return panel;
    }

    public void UpdateView()
    {
        _sent.Model = _deck.Sent;
        for (var i = 0; i < Groups.Length; i++) _groups[i].Model = _deck.GetGroup(Groups[i], _chosen);
        PlaceButton();
    }

    /// <summary>Forgets what was touched.</summary>
    public void DisableChoosingProcess()
    {
        (_chosen, _isReplacing) = (null, false);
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
            _groups[i].OnItemClicked += (_, model) => Click((EmojiViewModel)model);
        }
        _use.Clicked += () =>
        {
            if (_deck.IsFound(_chosen!)) BeginReplacing();
            else Stage.Errors.Forget(nameof(PremiumStatusInfoScreen), ShowPremium());
        };
    }

    private EmojiContainerView CreateView() => new(_texts);

    private void Click(EmojiViewModel emoji)
    {
        DisableChoosingProcess();
        _deck.MarkSeen(emoji.Config);
        // Those of the premium status have a button that tells more.
        var hasButton = emoji.IsFound || emoji.Config.IsPremiumStatus;
        if (hasButton) _chosen = emoji.Config;
        OnChanged?.Invoke();
        if (!hasButton) OnTold?.Invoke(_sources.Describe(new(EInventoryType.Emoji, 1, emoji.Config.Id)));
    }

    private async Task ShowPremium()
    {
        await Object.GetInParents<Screen>()!.OpenSubScreen<PremiumStatusInfoScreen>();
        if (IsAlive) OnChanged?.Invoke();
    }

    /// <summary>All but the eight step back, and they wait to be touched.</summary>
    private void BeginReplacing()
    {
        _isReplacing = true;
        foreach (var view in Cards.OfType<EmojiContainerView>()) view.Object.Alpha = view.EmojiModel.IsChosen ? 1 : 0.4f;
        foreach (var view in _sent.Views.OfType<ICardAnimator>()) view.SetShake(true);
        Object.GetInParents<ScrollView>()!.JumpTo(0, 0.3f);
        PlaceButton();
    }

    private void ClickSent(EmojiViewModel emoji)
    {
        var (chosen, isReplacing) = (_chosen, _isReplacing);
        DisableChoosingProcess();
        if (isReplacing && chosen is not null) _deck.Replace(emoji.Config, chosen);
        else _chosen = emoji.Config;
        OnChanged?.Invoke();
        if (isReplacing) _sent.Views.OfType<EmojiContainerView>().FirstOrDefault(view => view.EmojiModel.Config == chosen)?.SetPunchScale();
    }

    /// <summary>What can be done with the touched one stands on its lower edge.</summary>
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
