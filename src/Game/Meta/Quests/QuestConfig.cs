using Corvane.Data;
using Corvane.Data.Records.Quests;

namespace Corvane.Meta.Quests;

/// <summary>One quest as it is written. Its values have an entry for each band of ranks; the last one goes on.</summary>
public sealed class QuestConfig
{
    /// <summary>The first rank of each band after the first one.</summary>
    private static readonly int[] Bands = [5, 10, 14];

    public required int Id { get; init; }

    public required EQuestSectionType SectionType { get; init; }

    public required EQuestType Type { get; init; }

    public required string Header { get; init; }

    public required string Description { get; init; }

    public required string IconID { get; init; }

    public required InventoryItem[] Rewards { get; init; }

    /// <summary>How much is asked for.</summary>
    public required float[] Value1 { get; init; }

    /// <summary>What each kind needs beside it: a tier, a level, a rarity, a place.</summary>
    public float[] Value2 { get; init; } = [0];

    public float[] Value3 { get; init; } = [0];

    /// <summary>Battles that a quest of one battle may take longer.</summary>
    public float[] Value4 { get; init; } = [0];

    /// <summary>The group of which there is one a day.</summary>
    public string Tag { get; init; } = "";

    public int MinRank { get; init; }

    public int MaxRank { get; init; } = int.MaxValue;

    public EQuestBattleMode ModeType { get; init; }

    public EInventoryType Currency { get; init; }

    /// <summary>0 is any.</summary>
    public int TowerId { get; init; }

    /// <summary>"Any" is any boss.</summary>
    public string MobID { get; init; } = "";

    public QuestSectionTypeData? CustomData { get; init; }

    /// <summary>The career quest before it.</summary>
    public int DependId { get; init; }

    /// <summary>The half week of the season in which it comes, from 0.</summary>
    public int DayKey { get; init; }

    /// <summary>Only for owners of the pass's golden side.</summary>
    public bool Premium { get; init; }

    /// <summary>Stays off the result page of a battle.</summary>
    public bool BlockedBattleResultProgress { get; init; }

    public bool IsCareer => SectionType is EQuestSectionType.MainCareer or EQuestSectionType.SubCareer;

    public bool IsForRank(int rank) => rank >= MinRank && rank <= MaxRank;

    public static float AtRank(float[] values, int rank) => values[Math.Min(Bands.Count(first => rank >= first), values.Length - 1)];
}

/// <param name="Allowed">The sections whose quests count.</param>
public sealed record QuestSectionTypeData(IReadOnlyList<EQuestSectionType> Allowed);
