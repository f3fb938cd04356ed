using Corvane.Config;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Meta.Luck;

/// <summary>The rules and prizes of the shop's wheel of luck.</summary>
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

    /// <summary>How many turns a player has for short breaks, until all turns are restored.</summary>
    public int MaxAdsRewardCount { get; }

    /// <summary>How many free turns a player with the premium status has, until all turns are restored.</summary>
    public int MaxPremiumRewardCount { get; }

    /// <summary>How many prizes are drawn until a series ends. Its last prize is a large one, all others are small.</summary>
    public int MaxIterationNumber { get; }

    /// <summary>After how many prizes all are put back into the draw.</summary>
    public int MaxDropCount { get; }

    /// <summary>After how much time all turns are restored.</summary>
    public TimeSpan RewardsRestoreTime { get; }

    /// <summary>Returns the wheel for a player's rank.</summary>
    public SurvivorsLuckRewardsConfig? GetConfig(int rankNumber) => _rewards.FindLast(rewards => rewards.RankNumber <= rankNumber);
}

/// <summary>The prizes of one wheel.</summary>
/// <param name="RankNumber">The lowest rank that gets this wheel.</param>
/// <param name="Small">The small prizes: those of the first two tiers.</param>
/// <param name="Large">The large prizes: those of all other tiers.</param>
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

/// <summary>A prize of the wheel.</summary>
/// <param name="Index">The number of the prize on the wheel, which the save uses, too.</param>
/// <param name="DropCount">How often the prize can be drawn before all prizes are put back.</param>
/// <param name="Probability">The chance that is shown to the player, as a share from 0 to 1.</param>
public sealed record SurvivorsLuckRewardConfig(int Index, InventoryItem InventoryItem, int DropCount, float Probability);

/// <summary>The wheel's table as it is written in the file, from which <see cref="SurvivorsLuckConfig"/> is made.</summary>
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

    /// <summary>The prizes of each wheel. A sheet named "Rating_n" is for rank n and higher.</summary>
    public required Dictionary<string, SurvivorsLuckRow[]> Rewards { get; init; }
}

/// <summary>An item, with the amount and the number of draws for each tier. The item isn't on the wheel in tiers whose amount is 0.</summary>
internal sealed record SurvivorsLuckRow(
    EInventoryType Type, int Subtype, int Count1_1, int Drop1_1, int Count2_1, int Drop2_1, int Count3_1, int Drop3_1, int Count4_1, int Drop4_1,
    int Count5_1, int Drop5_1, int Count6_1, int Drop6_1, int Count7_1, int Drop7_1)
{
    public IEnumerable<(int Count, int Drop)> Tiers =>
        [(Count1_1, Drop1_1), (Count2_1, Drop2_1), (Count3_1, Drop3_1), (Count4_1, Drop4_1), (Count5_1, Drop5_1), (Count6_1, Drop6_1), (Count7_1, Drop7_1)];
}
