using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Passes;

namespace Corvane.Meta.TestSite;

/// <summary>The weekly mode with equal cards for both sides.</summary>
[Table("test-site")]
public sealed class TestSiteConfig
{
    public required TestSiteWindow Window { get; init; }

    public required int PointsForArenaWin { get; init; }

    public required int PointsForLeagueWin { get; init; }

    public required int PointsForLose { get; init; }

    public required TestSiteTicketsConfig TicketsConfig { get; init; }

    /// <summary>How many last chests after one with a legendary hero hold none.</summary>
    public required int ChestsCountToGetNextLegendaryHero { get; init; }

    public required int ChestsCountToGetNextLegendaryCharacter { get; init; }

    public required BattlePassConfig Pass { get; init; }

    public required IReadOnlyList<SkipLevelsProduct> SkipLevelsProducts { get; init; }

    public required SkipLevelsShopProduct SkipLevelsShopProduct { get; init; }

    public required string PassProduct { get; init; }

    /// <summary>Products of the price list, each a few times a week.</summary>
    public required IReadOnlyList<TestSiteSupply> Supplies { get; init; }

    /// <summary>What tester tokens buy, as often as the player likes.</summary>
    public required IReadOnlyList<TestSiteTokenItem> TokenItems { get; init; }

    public required IReadOnlyList<TestSiteVariant> Variants { get; init; }

    public required int DreamTeams { get; init; }

    public required int DreamTeamSeconds { get; init; }

    public required int CommanderSeconds { get; init; }

    /// <summary>Both stakes, the small one first.</summary>
    public IReadOnlyList<TestSiteStake> Stakes =>
    [
        new(TicketsConfig.TicketsForArenaEntrance, PointsForArenaWin, PointsForLose),
        new(TicketsConfig.TicketsForLeagueEntrance, PointsForLeagueWin, PointsForLose),
    ];

    public TestSiteVariant GetVariant(ETestSiteMode mode) => Variants.First(variant => variant.Mode == mode);
}

public sealed record TestSiteSupply(string Product, InventoryItem Reward);

/// <param name="Price">In tester tokens.</param>
public sealed record TestSiteTokenItem(int Price, InventoryItem Reward);

public sealed record TestSiteVariant(ETestSiteMode Mode, string NameKey, string DescriptionKey, string Picture);

public sealed class TestSiteTicketsConfig
{
    public required int TicketsOnStart { get; init; }

    public required int TicketsOnStartWithPremium { get; init; }

    public required int TicketsForPremiumActivation { get; init; }

    /// <summary>They come each midnight, up to a limit of their own.</summary>
    public required int TicketsPerTime { get; init; }

    public required int TicketsPerTimeLimit { get; init; }

    public required int TicketsPerTimeWithPremium { get; init; }

    public required int TicketsPerTimeWithPremiumLimit { get; init; }

    public required int TicketsLimit { get; init; }

    public required int TicketsForAdsWatching { get; init; }

    /// <summary>Breaks a day that bring tickets.</summary>
    public required int TicketsForAdsWatchingLimit { get; init; }

    public required int TicketBuyPrice { get; init; }

    public required int TicketsForArenaEntrance { get; init; }

    public required int TicketsForLeagueEntrance { get; init; }
}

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
