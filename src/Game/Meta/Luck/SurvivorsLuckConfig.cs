using Corvane.Config;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine;

namespace Corvane.Meta.Luck;

/// <summary>The wheel of luck.</summary>
[Table("luck-roulette", typeof(SurvivorsLuckTable))]
public sealed class SurvivorsLuckConfig
{
    private const string SheetPrefix = "Rating_";

    private readonly List<SurvivorsLuckRewardsConfig> _rewards;

    internal SurvivorsLuckConfig(SurvivorsLuckTable table, ILogger logger)
    {
        (MaxAdsRewardCount, MaxPremiumRewardCount) = (table.MaxAdsRewardCount, table.MaxPremiumRewardCount);
        (MaxIterationNumber, MaxDropCount) = (table.MaxIterationNumber, table.MaxDropCount);
        RewardsRestoreTime = TimeSpan.FromHours(table.RewardsRestoreHours);
        _rewards =
        [
            .. table.Rewards.Select(sheet => SurvivorsLuckRewardsConfig.Parse(Cell.Int(sheet.Key[SheetPrefix.Length..]), sheet.Value, logger))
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
    private const int Tiers = 7;
    private const int SmallTiers = 2;

    internal static SurvivorsLuckRewardsConfig Parse(int rank, IReadOnlyList<Dictionary<string, string>> rows, ILogger logger)
    {
        var places = (
            from tier in Enumerable.Range(1, Tiers)
            let isSmall = tier <= SmallTiers
            from row in rows.Select((cells, i) => (Cells: cells, Number: i))
            let count = row.Cells[$"Count{tier}_1"]
            where !InventoryItemUtility.IsUndefined(count)
            let item = InventoryItemUtility.Parse(row.Cells["Type"], row.Cells["Subtype"], count, logger)
            where item is not null
            orderby isSmall descending, row.Number, tier
            select (IsSmall: isSmall, Item: item, DropCount: Cell.Int(row.Cells[$"Drop{tier}_1"]))).ToList();
        var drops = (float)places.Sum(place => place.DropCount);
        var rewards = places.Select((place, i) => (place.IsSmall, Reward: new SurvivorsLuckRewardConfig(i, place.Item, place.DropCount, place.DropCount / drops)))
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

    public required int RewardsRestoreHours { get; init; }

    public required int MaxIterationNumber { get; init; }

    public required int MaxDropCount { get; init; }

    /// <summary>A sheet "Rating_n" serves from rank n on.</summary>
    public required Dictionary<string, Dictionary<string, string>[]> Rewards { get; init; }
}
