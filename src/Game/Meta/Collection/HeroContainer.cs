/*
 * Lists all heroes in two panels, open and closed ones, with the player's gear below. UpdateView
 * sorts and splits the heroes and refreshes the gear; a tap on a card opens the hero's popup,
 * whose result can put the hero into the current deck. Changes from the popup and from the gear
 * both leave through OnChanged, and the listener has to call UpdateView, since nothing here does
 * so.
 */
using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.Equipment;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection;

/// <summary>The heroes tab of the collection: all heroes and the player's gear.</summary>
public sealed class HeroContainer(
    DeckStateData decks,
    HeroesStateData states,
    HeroesConfig heroes,
    RatingConfig ratings,
    DescriptorCardSource sources,
    LocalStorage storage,
    CardUpgrades upgrades,
    GearContainer gear,
    LocalizationManager texts) : Behaviour, ICollectionPage
{
    private readonly ItemsPanel _heroes = new(() => new UiBaseHeroCard(heroes, texts)) { KeepsPlaces = true },
        _closed = new(() => new UiBaseHeroCard(heroes, texts) { IsLow = true });

    /// <summary>
    /// Set by UpdateView and cleared by OnDisabled, so that "new" marks go only if the page was
    /// filled since it was last left.
    /// </summary>
    private bool _isSeen;

    public event Action? OnChanged;

    public string FoundText => $"{states.States.Count(static state => state.Found)}/{heroes.Heroes.Count}";

    /// <summary>
    /// The order is the one in which the cards bounce in: open heroes, closed heroes, then gear.
    /// </summary>
    public IEnumerable<ICardAnimator> Cards => _heroes.Views.Concat(_closed.Views).OfType<ICardAnimator>().Concat(gear.Cards);

    public GearContainer Gear => gear;

    /// <summary>Updates all cards. The player's heroes come first, then the others in the order in which ranks unlock them.</summary>
    public void UpdateView()
    {
        _isSeen = true;
        var cards = heroes.Heroes.Select(hero => (Hero: hero, State: states.FindById(hero.Id)))
            .OrderByDescending(static card => card.State.Found)
            .ThenBy(card => ratings.GetNumberRankUnblockHero(card.Hero.Id) is > 0 and var rank ? rank : int.MaxValue)
            .ThenBy(static card => card.Hero.RarityType)
            .Select(card => new HeroModel(card.Hero, card.State, new(true, card.Hero.Id == decks.CurrentHeroId, sources.GetSource(card.Hero, card.State))))
            .ToLookup(static card => card.IsClosed);
        (_heroes.Model, _closed.Model) = ([.. cards[false]], [.. cards[true]]);
        gear.UpdateView();
    }

    /// <summary>Opens the hero's popup.</summary>
    public void Open(HeroConfig hero) => Forget(Show(hero));

    protected override void OnAwake()
    {
        Object.Add(CollectionParts.Cards("Heroes", _heroes));
        Object.Add(CollectionParts.Cards("Closed heroes", _closed, CardLook.LowHeight / CardLook.Height));
        var stack = CollectionParts.Stack("Gear");
        stack.Add(gear);
        Object.Add(stack);
        gear.OnChanged += () => OnChanged?.Invoke();
        _heroes.OnItemClicked += (_, model) => Open(((HeroModel)model).Config);
        _closed.OnItemClicked += (_, model) => Open(((HeroModel)model).Config);
    }

    /// <summary>Removes the "new" marks when the player leaves the page.</summary>
    protected override void OnDisabled()
    {
        if (!_isSeen) return;
        _isSeen = false;
        upgrades.MarkSeen(heroes.Heroes);
    }

    private async Task Show(HeroConfig hero)
    {
        var result = await Object.GetInParents<Screen>()!.OpenSubScreen<HeroScreen>(screen => screen.Initialize(hero));
        // The page can be destroyed while the popup is open, and must then touch neither the deck
        // nor its listeners.
        if (!IsAlive) return;
        if (result == ClosingResult.ChooseCard)
        {
            // The deck has to change before it is saved, or the previous hero would be stored.
            decks.ChangeHeroInCurrentDeckByIndex(decks.CurrentDeckIndex, hero.Id);
            storage.Save(decks);
        }
        // Raised for every result, because the popup may have changed something even if the hero
        // wasn't chosen.
        OnChanged?.Invoke();
    }
}
