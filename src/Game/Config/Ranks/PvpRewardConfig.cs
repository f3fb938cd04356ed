using System.Text.Json.Serialization;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config.Ranks;

/// <summary>What a battle against a rival pays at a rank.</summary>
public sealed record ItemBattleRewardConfig
{
    /// <summary>A win pays this much more for each win in a row, as a share.</summary>
    public float WinStreakNormalizePercent { get; init; }

    public float MaxWinStreakNormalizePercent { get; init; }

    public required IReadOnlyList<InventoryItem> WinRewards { get; init; }

    public required IReadOnlyList<InventoryItem> LoseRewards { get; init; }

    /// <summary>The streak also counts for pass points.</summary>
    public bool WinStreakBPPIsEffect { get; init; } = true;
}

[Table("pvp-rewards", typeof(PvpRewardsTable))]
public sealed class PvpRewardConfig
{
    private static readonly ItemBattleRewardConfig Default = new()
    {
        WinRewards = [new InventoryItem(EInventoryType.SoftCurrency, 10)],
        LoseRewards = [],
    };

    private readonly Dictionary<int, ItemBattleRewardConfig> _rewards;

    internal PvpRewardConfig(PvpRewardsTable table) =>
        _rewards = table.PvPRewardConfig.ByName(static row => row.Rank).ToDictionary(static row => row.Key, static row => row.Value.Parse());

    /// <param name="rankNumber">The player's best rank, from 1.</param>
    public ItemBattleRewardConfig GetRewardByRank(int rankNumber) => _rewards.GetValueOrDefault(rankNumber, Default);
}

internal sealed class PvpRewardsTable
{
    public required PvpRewardRow[] PvPRewardConfig { get; init; }
}

internal sealed record PvpRewardRow(
    int Rank,
    float WinStreak,
    [property: JsonPropertyName("Max WinStreak")] float MaxWinStreak,
    [property: JsonPropertyName("Soft Win")] int SoftWin,
    [property: JsonPropertyName("Soft Lose")] int SoftLose,
    [property: JsonPropertyName("Hard Win")] int HardWin,
    [property: JsonPropertyName("Hard Lose")] int HardLose,
    bool WinStreakBPP,
    [property: JsonPropertyName("BPP Win")] int BppWin,
    [property: JsonPropertyName("BPP Lose")] int BppLose)
{
    public ItemBattleRewardConfig Parse() => new()
    {
        WinStreakNormalizePercent = WinStreak,
        MaxWinStreakNormalizePercent = MaxWinStreak,
        WinRewards = Items(SoftWin, HardWin, BppWin),
        LoseRewards = Items(SoftLose, HardLose, BppLose),
        WinStreakBPPIsEffect = WinStreakBPP,
    };

    private static InventoryItem[] Items(int soft, int hard, int passPoints) =>
    [
        .. new InventoryItem[]
        {
            new(EInventoryType.SoftCurrency, soft),
            new(EInventoryType.HardCurrency, hard),
            new(EInventoryType.BPPoint, passPoints),
        }.Where(item => item.Count > 0),
    ];
}
