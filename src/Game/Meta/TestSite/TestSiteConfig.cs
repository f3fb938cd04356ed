using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Passes;

namespace Corvane.Meta.TestSite;

/// <summary>The table of the test site, an activity in which both sides play with equal cards.</summary>
[Table("test-site")]
public sealed class TestSiteConfig
{
    public required TestSiteWindow Window { get; init; }

    /// <summary>The points for a victory with the small stake.</summary>
    public required int PointsForArenaWin { get; init; }

    /// <summary>The points for a victory with the great stake.</summary>
    public required int PointsForLeagueWin { get; init; }

    /// <summary>The points for a defeat with any stake.</summary>
    public required int PointsForLose { get; init; }

    public required TestSiteTicketsConfig TicketsConfig { get; init; }

    /// <summary>
    /// How many chests without a legendary hero follow one that had such a hero. Only the chests after the track's last level count.
    /// </summary>
    public required int ChestsCountToGetNextLegendaryHero { get; init; }

    /// <summary>
    /// How many chests without a legendary tower follow one that had such a tower. Only the chests after the track's last level count.
    /// </summary>
    public required int ChestsCountToGetNextLegendaryCharacter { get; init; }

    /// <summary>The levels of the test site's track.</summary>
    public required BattlePassConfig Pass { get; init; }

    public required IReadOnlyList<SkipLevelsProduct> SkipLevelsProducts { get; init; }

    public required SkipLevelsShopProduct SkipLevelsShopProduct { get; init; }

    /// <summary>The id of the tester pass in the shop's price list.</summary>
    public required string PassProduct { get; init; }

    /// <summary>What the player can buy a few times a week. The prices are in the shop's price list.</summary>
    public required IReadOnlyList<TestSiteSupply> Supplies { get; init; }

    /// <summary>What the player can buy with tester tokens, as often as he likes.</summary>
    public required IReadOnlyList<TestSiteTokenItem> TokenItems { get; init; }

    public required IReadOnlyList<TestSiteVariant> Variants { get; init; }

    /// <summary>The number of teams from which the player chooses in the mode <see cref="ETestSiteMode.DreamTeam"/>.</summary>
    public required int DreamTeams { get; init; }

    /// <summary>The seconds that the player has to choose a team.</summary>
    public required int DreamTeamSeconds { get; init; }

    /// <summary>The seconds that the player has for each step of the draft in the mode <see cref="ETestSiteMode.CommanderSelection"/>.</summary>
    public required int CommanderSeconds { get; init; }

    /// <summary>The two stakes for a battle, the small one first.</summary>
    public IReadOnlyList<TestSiteStake> Stakes =>
    [
        new(TicketsConfig.TicketsForArenaEntrance, PointsForArenaWin, PointsForLose),
        new(TicketsConfig.TicketsForLeagueEntrance, PointsForLeagueWin, PointsForLose),
    ];

    public TestSiteVariant GetVariant(ETestSiteMode mode) => Variants.First(variant => variant.Mode == mode);
}

/// <summary>Something that the test site's shop sells for the price of a product in the price list.</summary>
public sealed record TestSiteSupply(string Product, InventoryItem Reward);

/// <summary>Something that the test site's shop sells for tester tokens.</summary>
/// <param name="Price">In tester tokens.</param>
public sealed record TestSiteTokenItem(int Price, InventoryItem Reward);

/// <summary>The texts and the picture of a mode.</summary>
public sealed record TestSiteVariant(ETestSiteMode Mode, string NameKey, string DescriptionKey, string Picture);

/// <summary>How the player gets tickets for the test site, and how many a battle costs.</summary>
public sealed class TestSiteTicketsConfig
{
    /// <summary>The tickets with which a week begins.</summary>
    public required int TicketsOnStart { get; init; }

    public required int TicketsOnStartWithPremium { get; init; }

    /// <summary>The tickets that come when the player gets the premium status.</summary>
    public required int TicketsForPremiumActivation { get; init; }

    /// <summary>The tickets that come each midnight.</summary>
    public required int TicketsPerTime { get; init; }

    /// <summary>The number of tickets up to which new ones come at midnight.</summary>
    public required int TicketsPerTimeLimit { get; init; }

    public required int TicketsPerTimeWithPremium { get; init; }

    public required int TicketsPerTimeWithPremiumLimit { get; init; }

    /// <summary>The most tickets that a player can have.</summary>
    public required int TicketsLimit { get; init; }

    /// <summary>The tickets for a short break.</summary>
    public required int TicketsForAdsWatching { get; init; }

    /// <summary>The number of short breaks a day that bring tickets.</summary>
    public required int TicketsForAdsWatchingLimit { get; init; }

    /// <summary>The price of a ticket in gems.</summary>
    public required int TicketBuyPrice { get; init; }

    /// <summary>The tickets of the small stake.</summary>
    public required int TicketsForArenaEntrance { get; init; }

    /// <summary>The tickets of the great stake.</summary>
    public required int TicketsForLeagueEntrance { get; init; }
}

/// <summary>Checks that the levels of the test site's track rise, that each mode has its texts, and that everything for sale has a price.</summary>
public sealed class TestSiteCheck(TestSiteConfig config, ShopConfig shop) : IContentCheck
{
    public IEnumerable<string> FindFaults()
    {
        var levels = config.Pass.BPLevels;
        if (levels.Count < 2 || levels[0].BPPoints != 0 || levels[^1].BPPoints < 1)
            yield return "test-site.json: the track needs a first level at 0 points and a last chest";
        if (levels.SkipLast(1).Zip(levels.Skip(1).SkipLast(1)).Any(static pair => pair.Second.BPPoints <= pair.First.BPPoints))
            yield return "test-site.json: the track does not rise";
        foreach (var mode in Enum.GetValues<ETestSiteMode>())
            if (config.Variants.All(variant => variant.Mode != mode)) yield return $"test-site.json: there are no words for {mode}";
        foreach (var product in config.Supplies
            .Select(static supply => supply.Product)
            .Append(config.PassProduct)
            .Append(config.SkipLevelsShopProduct.ProductName))
            if (!shop.PriceByShopProducts.ContainsKey(product)) yield return $"test-site.json: the shop sells {product}, which is on no price list";
    }
}
