using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Meta.Collection.Emojis;
using Corvane.Meta.Economy;
using Corvane.Meta.Equipment;
using Corvane.Meta.Factions;
using Corvane.Ui.Items;
using R3;

namespace Corvane.Meta.Collection;

/// <summary>Counts for the collection's badges: cards that can be upgraded, and cards that are new.</summary>
public sealed class CollectionNews : INews
{
    private readonly CardUpgrades _upgrades;
    private readonly TowersConfig _towers;
    private readonly HeroesConfig _heroes;
    private readonly EmojiDeck _emojis;
    private readonly EquipmentsStateData _gear;
    private readonly Workshop _workshop;
    private readonly FactionController _week;

    public CollectionNews(
        CardUpgrades upgrades, TowersConfig towers, HeroesConfig heroes, CharactersStateData towerStates, HeroesStateData heroStates,
        EmojisStateData emojiStates, EmojiDeck emojis, EquipmentsStateData gear, EquipmentController equipment, Workshop workshop, FactionController week,
        PlayerCurrencyData currencies)
    {
        (_upgrades, _towers, _heroes, _emojis, _gear, _workshop, _week) = (upgrades, towers, heroes, emojis, gear, workshop, week);
        upgrades.OnSeen.Listen(Changed.Raise);
        equipment.ChangedEquipmentState.Listen(Changed.Raise);
        towerStates.Changed.Listen(Changed.Raise);
        heroStates.Changed.Listen(Changed.Raise);
        emojiStates.Changed.Listen(Changed.Raise);
        week.Changed.Listen(Changed.Raise);
        currencies.SoftCurrency.Skip(1).Subscribe(_ => Changed.Raise());
    }

    public Signal Changed { get; } = new();

    public int Ready => Enum.GetValues<EDeckTabType>().Sum(CountUpgrades);

    /// <summary>The number of new things in the collection. The draw of the week's faction counts as one, because its screen opens there.</summary>
    public int New => Enum.GetValues<EDeckTabType>().Sum(CountNew) + (_week is { IsAccessible: true, IsReadyForceOpenScreen: true } ? 1 : 0);

    /// <summary>Returns the badge counts of a single tab of the collection.</summary>
    public INews Of(EDeckTabType type) => new TabNews(this, type);

    /// <summary>
    /// Counts the cards that the player can upgrade now. On the heroes tab, the workshop counts as one more if gear can be built or merged there.
    /// </summary>
    public int CountUpgrades(EDeckTabType type) => CardsOf(type).Count(card => _upgrades.GetObstacle(card) == EUpgradeObstacle.None)
        + (type == EDeckTabType.Hero && (_workshop.CanBuildAny() || _workshop.CanMergeAny()) ? 1 : 0);

    /// <summary>Counts the cards that the player hasn't looked at yet. New gear counts on the heroes tab.</summary>
    public int CountNew(EDeckTabType type) => type switch
    {
        EDeckTabType.Emoji => _emojis.CountNew,
        EDeckTabType.Hero => CountNewCards(type) + _gear.States.Count(static item => item.New),
        _ => CountNewCards(type),
    };

    private int CountNewCards(EDeckTabType type) => CardsOf(type).Select(_upgrades.GetState).Count(static state => state is { New: true, Blocked: false });

    private IEnumerable<ICardConfig> CardsOf(EDeckTabType type) => type switch
    {
        EDeckTabType.Cards => _towers.Towers,
        EDeckTabType.Hero => _heroes.Heroes,
        _ => [],
    };

    private sealed class TabNews(CollectionNews all, EDeckTabType type) : INews
    {
        public Signal Changed => all.Changed;

        public int Ready => all.CountUpgrades(type);

        public int New => all.CountNew(type);
    }
}
