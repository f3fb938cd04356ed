/*
 * Fills the towers page with two card lists, found and missing, and swaps them for a view in which
 * the player picks a deck slot. A click on a card opens its popup. If that closes with the choice
 * to use the card, the lists are hidden until a slot click places the tower and saves the decks,
 * or until the choice is cancelled. The page doesn't refresh itself after a change: it raises
 * OnChanged, and CardsScreen answers by calling UpdateView on the active tab.
 */
using System.Numerics;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.Factions;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection;

/// <summary>
/// The towers tab of the collection. It lists the player's towers, then those that he hasn't found, and lets him put a tower into his deck.
/// </summary>
public sealed class CharactersContainer(
    UiCharacterDeckPanel deckPanel,
    DeckStateData decks,
    CharactersStateData characters,
    GameConfig config,
    DescriptorCardSource sources,
    CardUpgrades upgrades,
    FactionController factions,
    FactionInfo factionInfo,
    FilterBar filter,
    LocalStorage storage,
    LocalizationManager texts) : Behaviour, ICollectionPage
{
    private readonly AsyncItemsPanel _found = new(() => new UiBaseCharacterCard(config, texts)) { CreatedStartDelay = 0.1f, KeepsPlaces = true };
    private readonly AsyncItemsPanel _missing = new(() => new UiBaseCharacterCard(config, texts))
    {
        CreatedStartDelay = 0.6f,
        Header = CollectionParts.Heading(texts.GetLocalization("NOT_FOUND_KEY").ToUpper(texts)),
    };

    private readonly UiBaseCharacterCard _chooseCharacterCard = new(config, texts);
    private readonly SceneObject _choosing = new("Choosing", Rect.At(0, 0, 1004, 720));
    /// <summary>
    /// Null until OnAwake has built it, so neither mode switch may run earlier.
    /// </summary>
    private SceneObject _lists = null!;
    /// <summary>
    /// The tower that waits for a slot. Null means normal mode, and ClickSlot decides by this
    /// alone.
    /// </summary>
    private TowerConfig? _choosingCard;
    /// <summary>
    /// Set by UpdateView and cleared by OnDisabled, so the "new" marks stay if the page is disabled
    /// without having been filled.
    /// </summary>
    private bool _isSeen;

    public event Action? OnChanged;

    public UiCharacterDeckPanel DeckPanel => deckPanel;

    public string? FactionKey => filter.Type == EFactionType.None ? null : config.Get<FactionsConfig>().GetFactionData(filter.Type).NameKey;

    /// <summary>
    /// Both numbers follow the filter: if it shows 12 towers and 5 of them are found, the text is
    /// "5/12".
    /// </summary>
    public string FoundText => $"{Shown.Count(tower => characters.FindById(tower.Id).Found)}/{Shown.Count()}";

    public IEnumerable<ICardAnimator> Cards => _found.Views.Concat(_missing.Views).OfType<ICardAnimator>();

    private IEnumerable<TowerConfig> Shown => config.TowersConfig.Towers.Where(filter.Shows);

    public void UpdateView()
    {
        _isSeen = true;
        // One sort serves both lists, because a lookup keeps the order within each group. False
        // sorts before true, so towers in development come last, whatever their rarity. The place
        // on the way only decides between towers that are equal in all else.
        var cards = Shown.Select(tower => (Tower: tower, State: characters.FindById(tower.Id)))
            .OrderBy(static card => card.Tower.InDevelop)
            // Cards that can be upgraded now come first.
            .ThenByDescending(card => upgrades.GetObstacle(card.Tower) == EUpgradeObstacle.None)
            .ThenByDescending(static card => card.Tower.RarityType)
            .ThenBy(card => GetPlaceOnTheWay(card.Tower.Id))
            .ToLookup(static card => card.State.Found);
        _found.Model = [.. cards[true].Select(card => new CharacterModel(
            card.Tower, card.State, new(CheckNewElement: true) { FactionElement = factions.IsFavoured(card.Tower.FactionType) }))];
        _missing.Model = [.. cards[false].Select(card => new CharacterModel(
            card.Tower, card.State, new(false, sources.GetSource(card.Tower, card.State)) { FactionElement = factions.IsFavoured(card.Tower.FactionType) }))];
        deckPanel.UpdateDeck();
    }

    /// <summary>Cancels choosing a place for a tower. The deck stays as it is.</summary>
    public void SwitchToNormalMode()
    {
        _choosingCard = null;
        (_lists.Active, _choosing.Active) = (true, false);
        deckPanel.SetChoosingMode(false);
    }

    /// <summary>Opens the tower's popup.</summary>
    public void Open(TowerConfig tower, bool toTalents = false) => Forget(Show(tower, toTalents));

    protected override void OnAwake()
    {
        // The heading that the missing panel holds as its header is also placed here, between the
        // two grids.
        _lists = CollectionParts.Stack(
            "Lists",
            new("Faction", Rect.At(0, 0, 1004, FactionInfo.Height)) { factionInfo },
            new("Filter", Rect.At(0, 0, 1004, FilterBar.Height)) { filter },
            CollectionParts.Cards("Found", _found),
            _missing.Header!,
            CollectionParts.Cards("Not found", _missing));
        Object.Add(_lists);
        Object.Add(ComposeChoosing());
        _found.OnItemClicked += (_, model) => Open(((CharacterModel)model).Config);
        _missing.OnItemClicked += (_, model) => Open(((CharacterModel)model).Config);
        filter.Clicked += () => OnChanged?.Invoke();
        deckPanel.OnCardClicked += ClickSlot;
        KeepTrue(() => OnChanged?.Invoke(), () => factions.Now);
    }

    /// <summary>Removes the "new" marks when the player leaves the page.</summary>
    protected override void OnDisabled()
    {
        if (!_isSeen) return;
        _isSeen = false;
        // Covers all towers, including those that the filter hides.
        upgrades.MarkSeen(config.TowersConfig.Towers);
    }

    private SceneObject ComposeChoosing()
    {
        _choosing.Active = false;
        _choosing.Add(Parts.Text(Rect.At(52, 10, 900, 70), texts.GetLocalization("CHOOSE_SLOT", "Collection"), Lettering.Loud(48), TextAlign.Centre));
        _choosing.Add(new SceneObject("Chosen card", Rect.At(350, 110, 304, 398)) { _chooseCharacterCard });
        _choosing.Add(Parts.Button(
            Rect.At(302, 560, 400, 110), new(texts.GetLocalization("BUTTON_CANCEL", "Ui").ToUpper(texts)) { Tones = Palette.Grey }, SwitchToNormalMode));
        return _choosing;
    }

    private void ClickSlot(int slot, CharacterModel model)
    {
        // Without a waiting tower, a slot click just opens the popup of the card in that slot.
        if (_choosingCard is not { } chosen)
        {
            Open(model.Config);
            return;
        }
        // The centre of the chosen card in root coordinates, read before the switch below hides
        // that card. The Y axis is then flipped for the deck panel: on a canvas 1920 high, a Y of
        // 500 becomes 1420.
        var start = Vector2.Transform(_chooseCharacterCard.Rect.Size / 2, _chooseCharacterCard.Rect.ToRoot);
        SwitchToNormalMode();
        deckPanel.SetCard(slot, chosen, start with { Y = Stage.CanvasSize.Y - start.Y });
        storage.Save(decks);
    }

    private async Task Show(TowerConfig tower, bool toTalents)
    {
        var result = await Object.GetInParents<Screen>()!.OpenSubScreen<CharacterScreen>(screen => screen.Initialize(tower, toTalents: toTalents));
        // The popup may stay open for long, and the page can be gone by the time it closes.
        if (!IsAlive) return;
        // Raised whatever the result, since a card's state may have changed in the popup.
        OnChanged?.Invoke();
        if (result == ClosingResult.ChooseCard) SwitchToChoosingMode(tower);
    }

    /// <summary>Lets the player choose the place in the deck that the tower will take.</summary>
    private void SwitchToChoosingMode(TowerConfig tower)
    {
        _choosingCard = tower;
        (_lists.Active, _choosing.Active) = (false, true);
        _chooseCharacterCard.Init(new CharacterModel(tower, characters.FindById(tower.Id)));
        Object.GetInParents<ScrollView>()!.NormalizedPosition = 1;
        deckPanel.SetChoosingMode(true);
    }

    /// <summary>Returns the position of the tower in the order in which ranks unlock them.</summary>
    private int GetPlaceOnTheWay(int towerId)
    {
        // A tower missing from this list gets the list's length and so sorts behind the listed
        // ones. With 7, 3, 9 in the list, tower 9 gets 2 and tower 5 gets 3.
        var opened = config.RatingConfig.OpenTowersByRatingCache;
        for (var i = 0; i < opened.Count; i++)
            if (opened[i] == towerId) return i;
        return opened.Count;
    }
}
