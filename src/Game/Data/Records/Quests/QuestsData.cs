using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;

namespace Corvane.Data.Records.Quests;

[Saved("quest_data_key")]
public sealed class QuestsData : ISaveData
{
    public int SeasonPoolPackIndex { get; set; }

    public int SeasonQuestGeneratedLastDayIndex { get; set; } = -1;

    /// <summary>The quests of the day, the week and the season.</summary>
    public List<QuestProgressData> SavedQuests { get; set; } = [];

    public List<QuestProgressData> TestQuests { get; set; } = [];

    public long LastRegeneratedTestQuestTime { get; set; } = long.MinValue;

    public int PvpRegenerationStreak { get; set; }

    /// <summary>Quests that were exchanged in this period.</summary>
    public HashSet<int> Refreshed { get; set; } = [];

    /// <summary>The newcomer's quests still to come, in their order.</summary>
    public List<EnteringQuestData> EnteringQuests { get; set; } = [];

    public bool DidInitializeEntering { get; set; }

    public QuestProgressData? CareerMainQuestProgress { get; set; }

    public QuestProgressData? CareerSubQuestProgress { get; set; }

    public int LastCompletedCareerId { get; set; } = -1;

    public Dictionary<int, List<QuestProgressData>> MetaGameQuestActivityProgress { get; set; } = [];

    public QuestProgressData? ChallengeQuest { get; set; }

    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime LastFillDayQuest { get; set; }

    public List<int>? PoolBossIds { get; private set; }

    public int LastPoolBossId { get; private set; } = -1;

    /// <summary>Every boss comes once before any comes again, and never the same one twice in a row.</summary>
    public int GetRandomBossId(IEnumerable<int> allowed, Random random)
    {
        if (PoolBossIds is not { Count: > 0 }) PoolBossIds = [.. allowed.Where(id => id != LastPoolBossId)];
        LastPoolBossId = random.RandomElement(PoolBossIds);
        PoolBossIds.Remove(LastPoolBossId);
        return LastPoolBossId;
    }
}

public sealed class EnteringQuestData
{
    public int QuestId { get; set; }

    public bool IsPremium { get; set; }
}

/// <summary>The battles that count for a quest, by the bits of <see cref="EBattleMode"/>.</summary>
public enum EQuestBattleMode
{
    None = 0,
    Tutorial = 1,
    Pvp = 2,
    Coop = 4,
    RuntimePvpOrCoopOrAny = 6,
    ChallengeTower = 8,
    Any = 22,
    TestSite = 112,
}

public sealed class QuestProgressData
{
    [JsonPropertyName("id")]
    public int ConfigId { get; set; }

    [JsonPropertyName("n")]
    public bool IsNew { get; set; }

    /// <summary>The player's rank when the quest was made; it decides the quest's amounts.</summary>
    [JsonPropertyName("ir")]
    public int InitRank { get; set; }

    [JsonPropertyName("p1")]
    public int? Progress1 { get; set; }

    [JsonPropertyName("p2")]
    public int? Progress2 { get; set; }

    [JsonPropertyName("c")]
    public bool Completed => RewardState != EGiftState.Close;

    [JsonPropertyName("t")]
    public EGiftState RewardState { get; set; }

    [JsonPropertyName("st")]
    public bool InitializedOnStart { get; set; }

    [JsonPropertyName("p")]
    public bool IsPremium { get; set; }

    [JsonPropertyName("dv1")]
    public int? Value1 { get; set; }

    [JsonPropertyName("dv2")]
    public int? Value2 { get; set; }

    [JsonPropertyName("bm")]
    public EQuestBattleMode BattleMode { get; set; }
}
