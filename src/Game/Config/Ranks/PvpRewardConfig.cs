using System.Text.Json.Serialization;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config.Ranks;

/// <summary>The rewards of a battle against a rival, at one rank of the player.</summary>
public sealed record ItemBattleRewardConfig
{
    /// <summary>How much more a win pays for each win in a row before it, as a share of <see cref="WinRewards"/>.</summary>
    public float WinStreakNormalizePercent { get; init; }

    /// <summary>The most that a win can pay more for wins in a row, as a share of <see cref="WinRewards"/>.</summary>
    public float MaxWinStreakNormalizePercent { get; init; }

    public required IReadOnlyList<InventoryItem> WinRewards { get; init; }

    public required IReadOnlyList<InventoryItem> LoseRewards { get; init; }

    /// <summary>Whether wins in a row also bring more pass points.</summary>
    public bool WinStreakBPPIsEffect { get; init; } = true;
}

/// <summary>The rewards of battles against rivals, by the player's rank.</summary>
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

    /// <summary>The ranks that the table has rewards for.</summary>
    public IEnumerable<int> Ranks => _rewards.Keys;

    /// <summary>Returns the rewards at a rank. If the table has none for it, a win pays 10 gold.</summary>
    /// <param name="rankNumber">The player's best rank, from 1 on.</param>
    public ItemBattleRewardConfig GetRewardByRank(int rankNumber) => _rewards.GetValueOrDefault(rankNumber, Default);
}

/// <summary>The table of rewards for battles against rivals, as its file has it.</summary>
internal sealed class PvpRewardsTable
{
    public required PvpRewardRow[] PvPRewardConfig { get; init; }
}

/// <summary>A row of the table of rewards for battles against rivals: the rewards at one rank.</summary>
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
