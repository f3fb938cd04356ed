using Corvane.Config;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Meta.Luck;

/// <summary>The wheel of luck.</summary>
[Table("luck-roulette", typeof(SurvivorsLuckTable))]
public sealed class SurvivorsLuckConfig
{
    private const string SheetPrefix = "Rating_";

    private readonly List<SurvivorsLuckRewardsConfig> _rewards;

    internal SurvivorsLuckConfig(SurvivorsLuckTable table)
    {
        (MaxAdsRewardCount, MaxPremiumRewardCount) = (table.MaxAdsRewardCount, table.MaxPremiumRewardCount);
        (MaxIterationNumber, MaxDropCount) = (table.MaxIterationNumber, table.MaxDropCount);
        RewardsRestoreTime = TimeSpan.FromHours(table.RewardsRestoreHours);
        _rewards =
        [
            .. table.Rewards.Select(sheet => SurvivorsLuckRewardsConfig.Parse(Cell.Int(sheet.Key[SheetPrefix.Length..]), sheet.Value))
                .OrderBy(rewards => rewards.RankNumber),
        ];
    }

    public int MaxAdsRewardCount { get; }

    public int MaxPremiumRewardCount { get; }

    /// <summary>Turns among the small rewards before one among the large.</summary>
    public int MaxIterationNumber { get; }

    /// <summary>After so many rewards all drops are back.</summary>
    public int MaxDropCount { get; }

    public TimeSpan RewardsRestoreTime { get; }

    /// <summary>The wheel that a player of this rank turns.</summary>
    public SurvivorsLuckRewardsConfig? GetConfig(int rankNumber) => _rewards.FindLast(rewards => rewards.RankNumber <= rankNumber);
}

/// <param name="RankNumber">The wheel serves from this rank on.</param>
/// <param name="Small">The places of the first two tiers.</param>
/// <param name="Large">The places of the other tiers.</param>
public sealed record SurvivorsLuckRewardsConfig(
    int RankNumber, IReadOnlyList<SurvivorsLuckRewardConfig> Small, IReadOnlyList<SurvivorsLuckRewardConfig> Large)
{
    private const int SmallTiers = 2;

    internal static SurvivorsLuckRewardsConfig Parse(int rank, IReadOnlyList<SurvivorsLuckRow> rows)
    {
        var places = (
            from row in rows.Index()
            from tier in row.Item.Tiers.Index()
            where tier.Item.Count > 0
            let isSmall = tier.Index < SmallTiers
            orderby isSmall descending, row.Index, tier.Index
            select (IsSmall: isSmall, Item: new InventoryItem(row.Item.Type, tier.Item.Count, row.Item.Subtype), DropCount: tier.Item.Drop)).ToList();
        var drops = (float)places.Sum(place => place.DropCount);
        var rewards = places.Select((place, i) =>
            (place.IsSmall, Reward: new SurvivorsLuckRewardConfig(i, place.Item, place.DropCount, place.DropCount / drops)))
            .ToLookup(place => place.IsSmall, place => place.Reward);
        return new(rank, [.. rewards[true]], [.. rewards[false]]);
    }
}

/// <param name="Index">Its place on the wheel, also in saved counts.</param>
/// <param name="DropCount">How often it can come before all drops are back.</param>
/// <param name="Probability">For display.</param>
public sealed record SurvivorsLuckRewardConfig(int Index, InventoryItem InventoryItem, int DropCount, float Probability);

internal sealed class SurvivorsLuckTable
{
    public required int MaxAdsRewardCount { get; init; }

    public required int MaxPremiumRewardCount { get; init; }

    [Limits(1)]
    public required int RewardsRestoreHours { get; init; }

    [Limits(1)]
    public required int MaxIterationNumber { get; init; }

    [Limits(1)]
    public required int MaxDropCount { get; init; }

    /// <summary>A sheet "Rating_n" serves from rank n on.</summary>
    public required Dictionary<string, SurvivorsLuckRow[]> Rewards { get; init; }
}

/// <summary>An item, and for each tier how much of it the wheel gives and how often. An N is none.</summary>
internal sealed record SurvivorsLuckRow(
    EInventoryType Type, int Subtype, int Count1_1, int Drop1_1, int Count2_1, int Drop2_1, int Count3_1, int Drop3_1, int Count4_1, int Drop4_1,
    int Count5_1, int Drop5_1, int Count6_1, int Drop6_1, int Count7_1, int Drop7_1)
{
    public IEnumerable<(int Count, int Drop)> Tiers =>
        [(Count1_1, Drop1_1), (Count2_1, Drop2_1), (Count3_1, Drop3_1), (Count4_1, Drop4_1), (Count5_1, Drop5_1), (Count6_1, Drop6_1), (Count7_1, Drop7_1)];
}
