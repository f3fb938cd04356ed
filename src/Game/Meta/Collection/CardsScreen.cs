using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection.Emojis;
using Corvane.Meta.Collection.Suggestions;
using Corvane.Meta.Equipment;
using Corvane.Meta.Menu;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Collection;

/// <summary>The collection, a tab of the menu. The current deck is at the top, and below it are all towers, all heroes or all emoji.</summary>
[MenuTab(EMenuTab.Cards, Currency = ECustomCurrency.TalentToken, News = typeof(CollectionNews))]
public sealed class CardsScreen(
    DeckController deckController,
    HeroBannerContainer banner,
    NotWornHint notWorn,
    HeroPanel heroPanel,
    CharactersStateData towerStates,
    HeroesStateData heroStates,
    EmojisStateData emojiStates,
    CharactersContainer characters,
    HeroContainer heroes,
    EmojisContainer emojis,
    DeckStateData decks,
    Func<AccessDeckGeneration> createSuggestions) : Screen
{
    /// <summary>The height of the menu's bars at the top and bottom, which cover parts of the page.</summary>
    private const float Above = 140, Below = 178;

    private const float NoteHeight = 120;

    /// <summary>The colour of the background at the upper edge of the list.</summary>
    private static readonly SKColor Ground = Palette.Rgb(0x4C76DC);

    private readonly ScrollView _scroll = new();
    private readonly SceneObject _edge = Parts.Show(Rect.Top(28, Above), new FlatLook(new Shade(Ground, Ground.WithAlpha(0))));
    private ItemsBounceAnimator _cardsAnimator = null!;
    private readonly InfoPanel _note = new();
    private Action? _showWanted;

    /// <summary>The part above the tabs, the part below them, and the page's own logic, for each tab.</summary>
    private Dictionary<EDeckTabType, (SceneObject Head, SceneObject Body, ICollectionPage Page)> _pages = [];

    private ICollectionPage Page => _pages[deckController.CurrentActiveTabType].Page;

    /// <summary>Opens the popup of a card. If the page has just been opened, waits until it has started.</summary>
    /// <param name="toTalents">Whether the popup of a tower opens at its talents.</param>
    public void Open(ICardConfig card, bool toTalents = false) => _showWanted = () =>
    {
        if (card is HeroConfig hero) heroes.Open(hero);
        else if (card is TowerConfig tower) characters.Open(tower, toTalents);
    };

    /// <summary>Shows something on the heroes tab, where the gear is. Waits like <see cref="Open"/>.</summary>
    public void OpenGear(Action<GearContainer> show) => _showWanted = () =>
    {
        deckController.Activate(EDeckTabType.Hero);
        show(heroes.Gear);
    };

    protected override IEnumerable<SceneObject> Compose()
    {
        _cardsAnimator = new(_scroll) { DelayStartAnimation = 0.05f };
        CollectionParts.Stack("Towers").Add(characters);
        CollectionParts.Stack("Heroes").Add(heroes);
        CollectionParts.Stack("Emoji").Add(emojis);
        var deck = new SceneObject("Deck", Rect.At(0, 0, 1032, 520))
        {
            new Visual(new PanelLook { Radius = 44 }),
            characters.DeckPanel,
            new SceneObject("Banner", Rect.At(22, 410, 990, 104)) { banner, new SceneObject("Hint", Rect.At(529, 18, 66, 66)) { notWorn } },
            ComposeSuggestions(),
        };
        var hero = new SceneObject("Hero", Rect.At(0, 0, 1032, HeroPanel.Height))
        {
            new Visual(new PanelLook { Radius = 44 }),
            heroPanel,
            ComposeSuggestions(),
        };
        _pages = new()
        {
            [EDeckTabType.Cards] = (deck, characters.Object, characters),
            [EDeckTabType.Hero] = (hero, heroes.Object, heroes),
            [EDeckTabType.Emoji] = (emojis.ComposeDeck(), emojis.Object, emojis),
        };
        return
        [
            new("Ground", Rect.Fill()) { new MenuGround("ui/star") },
            new("Scroll", Rect.Fill(top: Above, bottom: Below))
            {
                _scroll,
                _cardsAnimator,
                new SceneObject("Content", Rect.Top(0))
                {
                    new Column { FitsContent = true, Spacing = 34, Padding = new(0, 30, 0, 60) },
                    emojis.Beside,
                    _pages.Values.Select(static page => page.Head),
                    new SceneObject("Tabs", Rect.At(0, 0, 1004, 84)) { deckController },
                    _pages.Values.Select(static page => page.Body),
                },
            },
            // Cards that are scrolled up fade out below the menu's upper bar.
            _edge,
            new("Note", Rect.At(60, 0, 960, NoteHeight)) { _note },
        ];
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        characters.DeckPanel.Toggles.OnChangedDeckIndex += ChangeDeck;
        heroPanel.Toggles.OnChangedDeckIndex += ChangeDeck;
        heroPanel.OnInfo += heroes.Open;
        heroPanel.Slots.OnClicked += heroes.Gear.OpenSlot;
        banner.OnInfo += heroes.Open;
        banner.OnSwap += () => deckController.Activate(EDeckTabType.Hero);
        notWorn.OnGo += () => deckController.Activate(EDeckTabType.Hero);
        foreach (var (_, _, page) in _pages.Values) page.OnChanged += UpdateView;
        emojis.OnChanged += _note.ForceHide;
        emojis.OnTold += Tell;
        deckController.OnActiveContainer += ShowPage;
        _scroll.Scrolled += ShowEdge;
        ShowEdge();
        KeepTrue(UpdateView, towerStates.Changed, heroStates.Changed, emojiStates.Changed);
    }

    protected override void OnStart()
    {
        base.OnStart();
        _showWanted?.Invoke();
    }

    protected override void OnEscape() => LetGo();

    private SceneObject ComposeSuggestions()
    {
        var suggestions = createSuggestions();
        suggestions.OnSuccessClick += () => Forget(ShowSuggestions());
        suggestions.OnRefused += text => Tell(suggestions.Object, text, "ui/lock");
        return new("Suggested decks", Rect.At(424, 18, 84, 70)) { suggestions };
    }

    private async Task ShowSuggestions()
    {
        characters.SwitchToNormalMode();
        int[] previous = [.. decks.CurrentDeck.TowerIds];
        var answer = await OpenSubScreen<InfoDeckGenerationScreen>();
        var turnsCards = answer == ClosingResult.ChooseCard && deckController.CurrentActiveTabType == EDeckTabType.Cards;
        if (turnsCards) await Screens.WaitUntilSeen();
        if (!IsAlive) return;
        // If he closed the suggestions without using a deck, he may still have chosen a hero there.
        UpdateView();
        if (turnsCards) characters.DeckPanel.PlayAnimationReplacement(previous);
    }

    /// <summary>Shows a note just above the menu's lower bar. If it would cover <paramref name="about"/> there, shows it at the top.</summary>
    private void Tell(SceneObject about, string text, string picture)
    {
        const float air = 30;
        var isLow = Object.Rect!.CentreOf(about.Rect!).Y > Stage.CanvasSize.Y * 0.7f;
        _note.Rect.Put(new(60, isLow ? Above + air : Stage.CanvasSize.Y - Below - air - NoteHeight), new(960, NoteHeight));
        _note.Show(text, picture);
    }

    /// <summary>Fades in the upper edge with the first part of the scrolling, so that it doesn't cover the top of the page.</summary>
    private void ShowEdge() => _edge.Alpha = Math.Clamp(_scroll.Offset / _edge.Rect!.Height, 0, 1);

    private void ShowPage()
    {
        LetGo();
        _cardsAnimator.StartItemsAnimation(Page.Cards);
    }

    /// <summary>Cancels choosing a place in the deck, for a tower or an emoji.</summary>
    private void LetGo()
    {
        characters.SwitchToNormalMode();
        emojis.DisableChoosingProcess();
        _note.ForceHide();
        UpdateView();
    }

    private void ChangeDeck()
    {
        characters.SwitchToNormalMode();
        UpdateView();
    }

    private void UpdateView()
    {
        foreach (var (type, (head, body, _)) in _pages)
            (head.Active, body.Active) = (type == deckController.CurrentActiveTabType, type == deckController.CurrentActiveTabType);
        Page.UpdateView();
        deckController.UpdateView(Page);
        banner.UpdateView();
        notWorn.UpdateView();
        heroPanel.UpdateView();
    }
}
