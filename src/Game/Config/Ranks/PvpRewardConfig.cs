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

    internal PvpRewardConfig(PvpRewardsTable table) => _rewards = table.PvPRewardConfig.ToDictionary(row => Cell.Int(row.Rank), row => row.Parse());

    /// <param name="rankNumber">The player's best rank, from 1.</param>
    public ItemBattleRewardConfig GetRewardByRank(int rankNumber) => _rewards.GetValueOrDefault(rankNumber, Default);
}

internal sealed class PvpRewardsTable
{
    public required PvpRewardRow[] PvPRewardConfig { get; init; }
}

internal sealed record PvpRewardRow(
    string Rank,
    string WinStreak,
    [property: JsonPropertyName("Max WinStreak")] string MaxWinStreak,
    [property: JsonPropertyName("Soft Win")] string SoftWin,
    [property: JsonPropertyName("Soft Lose")] string SoftLose,
    [property: JsonPropertyName("Hard Win")] string HardWin,
    [property: JsonPropertyName("Hard Lose")] string HardLose,
    string WinStreakBPP,
    [property: JsonPropertyName("BPP Win")] string BppWin,
    [property: JsonPropertyName("BPP Lose")] string BppLose)
{
    public ItemBattleRewardConfig Parse() => new()
    {
        WinStreakNormalizePercent = Percent(WinStreak),
        MaxWinStreakNormalizePercent = Percent(MaxWinStreak),
        WinRewards = Items(SoftWin, HardWin, BppWin),
        LoseRewards = Items(SoftLose, HardLose, BppLose),
        WinStreakBPPIsEffect = WinStreakBPP != "false",
    };

    private static float Percent(string cell) => Cell.Float(cell.Replace("%", "")) / 100;

    private static InventoryItem[] Items(string soft, string hard, string passPoints) =>
    [
        .. new InventoryItem[]
        {
            new(EInventoryType.SoftCurrency, Cell.Int(soft)),
            new(EInventoryType.HardCurrency, Cell.Int(hard)),
            new(EInventoryType.BPPoint, Cell.Int(passPoints)),
        }.Where(item => item.Count > 0),
    ];
}
