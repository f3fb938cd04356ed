using Corvane.Config.Reading;
using Corvane.Engine.Chance;

namespace Corvane.Config.Chests;

public sealed class ChestsConfig
{
    public const int WinChest = 6;
    public const int LoseChest = 7;
    public const int FinalSeason = 25;
    public const int ChampionsBattlePass = 106;

    private readonly Dictionary<int, ChestConfig> _configs;

    internal ChestsConfig(ChestsTable table)
    {
        ChipsReward = table.ChipsReward;
        _configs = table.Configs.ByName(static chest => chest.TypeID);
        foreach (var chest in table.Configs)
            chest.Rows = [.. table.Sheets
                .Find(chest.Sheet, $"chests.json: chest {chest.TypeID}", "Sheets")
                .Select((cells, i) => new ChestRow(cells, $"chests.json: {chest.Sheet}[{i}]"))];
    }

    public IReadOnlyCollection<ChestConfig> Configs => _configs.Values;

    public IReadOnlyList<ChipsRewardWeight> ChipsReward { get; }

    public ChestConfig GetChestConfig(int type) => _configs[type];

    /// <summary>0 for a rank without a row.</summary>
    public int GetHardCurrencyPrice(int type, int rank) =>
        _configs[type].Rows is var rows && rank >= 1 && rank <= rows.Count ? rows[rank - 1].PriceHard : 0;
}

/// <summary>The three prizes of the chips in a chest.</summary>
public enum EChipsRewardType
{
    Max = 0,
    Mid = 1,
    Min = 2,
}

public sealed record ChipsRewardWeight(EChipsRewardType RewardType, float Weight) : IWeightedRandom;

internal sealed class ChestsTable
{
    public required ChipsRewardWeight[] ChipsReward { get; init; }

    public required ChestConfig[] Configs { get; init; }

    /// <summary>For each sheet a row of cells for each rank. A missing cell is 0.</summary>
    public required Dictionary<string, Dictionary<string, float>[]> Sheets { get; init; }
}
