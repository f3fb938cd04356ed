using Corvane.Data;
using Corvane.Data.Records.Quests;

namespace Corvane.Meta.Quests;

/// <summary>
/// A quest of quests.json. Each of its four values is an array with one entry per band of ranks; the last entry also applies to all higher bands.
/// </summary>
public sealed class QuestConfig
{
    /// <summary>The lowest rank of each band, without the first band.</summary>
    private static readonly int[] Bands = [5, 10, 14];

    public required int Id { get; init; }

    public required EQuestSectionType SectionType { get; init; }

    public required EQuestType Type { get; init; }

    public required string Header { get; init; }

    public required string Description { get; init; }

    public required string IconID { get; init; }

    public required InventoryItem[] Rewards { get; init; }

    /// <summary>The amount that completes the quest.</summary>
    public required float[] Value1 { get; init; }

    /// <summary>
    /// A further condition, which depends on the type of the quest, such as the tier of a tower, a level, a rarity, or a place in a tournament.
    /// </summary>
    public float[] Value2 { get; init; } = [0];

    /// <summary>One more condition for the types that need it: a rarity, or the number of towers of one faction.</summary>
    public float[] Value3 { get; init; } = [0];

    /// <summary>For quests that have to be completed within one battle: the number of further battles before the progress is reset.</summary>
    public float[] Value4 { get; init; } = [0];

    /// <summary>The group of the quest. Each day, one quest is drawn for each of the <see cref="QuestsConfig.DayGroupTags"/>.</summary>
    public string Tag { get; init; } = "";

    public int MinRank { get; init; }

    public int MaxRank { get; init; } = int.MaxValue;

    public EQuestBattleMode ModeType { get; init; }

    public EInventoryType Currency { get; init; }

    /// <summary>The id of the tower that the quest asks for. 0 if it asks for no particular one.</summary>
    public int TowerId { get; init; }

    /// <summary>The name of the enemy that has to be killed, or "Any" for any boss.</summary>
    public string MobID { get; init; } = "";

    public QuestSectionTypeData? CustomData { get; init; }

    /// <summary>The id of the career quest before this one. 0 for the first.</summary>
    public int DependId { get; init; }

    /// <summary>For season quests: the half week of the season in which the quest appears, from 0.</summary>
    public int DayKey { get; init; }

    /// <summary>
    /// Whether the reward needs the golden side of the pass, or the ticket of the weekly event. For daily quests, the draw decides.
    /// </summary>
    public bool Premium { get; init; }

    /// <summary>Whether the result page of a battle leaves out the progress of this quest.</summary>
    public bool BlockedBattleResultProgress { get; init; }

    public bool IsCareer => SectionType is EQuestSectionType.MainCareer or EQuestSectionType.SubCareer;

    public bool IsForRank(int rank) => rank >= MinRank && rank <= MaxRank;

    public static float AtRank(float[] values, int rank) => values[Math.Min(Bands.Count(first => rank >= first), values.Length - 1)];
}

/// <param name="Allowed">For quests that ask to complete other quests: the sections whose quests count.</param>
public sealed record QuestSectionTypeData(IReadOnlyList<EQuestSectionType> Allowed);
