using Corvane.Config.Reading;
using Corvane.Engine.Chance;

namespace Corvane.Config.Chests;

/// <summary>All types of chests. The constants are the ids of those that the game gives by itself.</summary>
public sealed class ChestsConfig
{
    /// <summary>The id of the chest that the result screen offers for a short break after a win.</summary>
    public const int WinChest = 6;
    /// <summary>The id of the chest that the result screen offers for a short break after a defeat.</summary>
    public const int LoseChest = 7;
    /// <summary>The id of the chest that the player gets at the end of a season.</summary>
    public const int FinalSeason = 25;
    /// <summary>The id of the chest in the champions pass.</summary>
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

    /// <summary>How likely each prize of chips is.</summary>
    public IReadOnlyList<ChipsRewardWeight> ChipsReward { get; }

    public ChestConfig GetChestConfig(int type) => _configs[type];

    /// <summary>Returns the price of a chest in gems at a rank. 0 if there is no price for that rank.</summary>
    public int GetHardCurrencyPrice(int type, int rank) =>
        _configs[type].Rows is var rows && rank >= 1 && rank <= rows.Count ? rows[rank - 1].PriceHard : 0;
}

/// <summary>The prizes of chips that a chest can hold. The big ones are limited in each season.</summary>
public enum EChipsRewardType
{
    Max = 0,
    Mid = 1,
    Min = 2,
}

/// <summary>How likely it is that the chips in a chest are this prize.</summary>
public sealed record ChipsRewardWeight(EChipsRewardType RewardType, float Weight) : IWeightedRandom;

/// <summary>The table of chests as its file has it.</summary>
internal sealed class ChestsTable
{
    public required ChipsRewardWeight[] ChipsReward { get; init; }

    public required ChestConfig[] Configs { get; init; }

    /// <summary>The rows of each sheet, one for each rank. A row is a list of cells by their column; a missing cell is 0.</summary>
    public required Dictionary<string, Dictionary<string, float>[]> Sheets { get; init; }
}
