using Corvane.Config.Cards;

namespace Corvane.Meta.Collection;

/// <summary>How many cards are worth a look.</summary>
public sealed class CollectionMarkers(CardUpgrades upgrades, TowersConfig towers, HeroesConfig heroes)
{
    /// <summary>Cards that can be paid for now.</summary>
    public int CountUpgrades(EDeckTabType type) => CardsOf(type).Count(card => upgrades.GetObstacle(card) == EUpgradeObstacle.None);

    public int CountNew(EDeckTabType type) => CardsOf(type).Select(upgrades.GetState).Count(static state => state is { New: true, Blocked: false });

    private IEnumerable<ICardConfig> CardsOf(EDeckTabType type) => type == EDeckTabType.Cards ? towers.Towers : heroes.Heroes;
}
