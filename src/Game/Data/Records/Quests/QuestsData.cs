using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;

namespace Corvane.Data.Records.Quests;

/// <summary>A record of the save: the player's quests.</summary>
[Saved("quest_data_key")]
public sealed class QuestsData : ISaveData
{
    /// <summary>The number of the season's next half week whose quests have to be added, from 0.</summary>
    public int SeasonPoolPackIndex { get; set; }

    /// <summary>The day of the season on which season quests were last added, or −1 for none.</summary>
    public int SeasonQuestGeneratedLastDayIndex { get; set; } = -1;

    /// <summary>The daily quests and the season quests.</summary>
    public List<QuestProgressData> SavedQuests { get; set; } = [];

    /// <summary>The three small quests that come anew each day besides the daily quests, and the one that asks to complete all of them.</summary>
    public List<QuestProgressData> TestQuests { get; set; } = [];

    /// <summary>When <see cref="TestQuests"/> were last replaced, in ticks.</summary>
    public long LastRegeneratedTestQuestTime { get; set; } = long.MinValue;

    /// <summary>How many days have passed since <see cref="TestQuests"/> had one for battles against rivals.</summary>
    public int PvpRegenerationStreak { get; set; }

    /// <summary>The ids of the daily quests that the player has got in exchange for others today. They can't be exchanged again.</summary>
    public HashSet<int> Refreshed { get; set; } = [];

    /// <summary>The quests for new players that the player hasn't got yet.</summary>
    public List<EnteringQuestData> EnteringQuests { get; set; } = [];

    /// <summary>Whether <see cref="EnteringQuests"/> was filled from the table.</summary>
    public bool DidInitializeEntering { get; set; }

    public QuestProgressData? CareerMainQuestProgress { get; set; }

    public QuestProgressData? CareerSubQuestProgress { get; set; }

    /// <summary>The id of the last career quest whose reward the player has claimed, or −1 for none.</summary>
    public int LastCompletedCareerId { get; set; } = -1;

    /// <summary>The quests of the quest week, by the day from which they count. 0 is Monday.</summary>
    public Dictionary<int, List<QuestProgressData>> MetaGameQuestActivityProgress { get; set; } = [];

    public QuestProgressData? ChallengeQuest { get; set; }

    /// <summary>When daily quests were last added.</summary>
    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime LastFillDayQuest { get; set; }

    /// <summary>The <c>NameIntId</c> of each boss that quests haven't asked for in the present round.</summary>
    public List<int>? PoolBossIds { get; private set; }

    public int LastPoolBossId { get; private set; } = -1;

    /// <summary>Draws a boss for a quest. Each boss comes once before any comes again, and none comes twice in a row.</summary>
    public int GetRandomBossId(IEnumerable<int> allowed, Random random)
    {
        if (PoolBossIds is not { Count: > 0 }) PoolBossIds = [.. allowed.Where(id => id != LastPoolBossId)];
        LastPoolBossId = random.RandomElement(PoolBossIds);
        PoolBossIds.Remove(LastPoolBossId);
        return LastPoolBossId;
    }
}

/// <summary>A quest that new players get once.</summary>
public sealed class EnteringQuestData
{
    public int QuestId { get; set; }

    public bool IsPremium { get; set; }
}

/// <summary>The kinds of battle that count for a quest, as bits of <see cref="EBattleMode"/>.</summary>
public enum EQuestBattleMode
{
    None = 0,
    Tutorial = 1,
    Pvp = 2,
    Coop = 4,
    /// <summary>Only in the table of quests: which battles count is drawn when the player gets the quest.</summary>
    RuntimePvpOrCoopOrAny = 6,
    ChallengeTower = 8,
    Any = 22,
    TestSite = 112,
}

/// <summary>What the save knows of a quest.</summary>
public sealed class QuestProgressData
{
    [JsonPropertyName("id")]
    public int ConfigId { get; set; }

    [JsonPropertyName("n")]
    public bool IsNew { get; set; }

    /// <summary>The player's best rank when he got the quest. The amounts of the quest depend on it.</summary>
    [JsonPropertyName("ir")]
    public int InitRank { get; set; }

    /// <summary>How far the player has got. Null if he hasn't begun.</summary>
    [JsonPropertyName("p1")]
    public int? Progress1 { get; set; }

    /// <summary>For quests that must be done within one battle: how many more battles can end before the progress is lost.</summary>
    [JsonPropertyName("p2")]
    public int? Progress2 { get; set; }

    [JsonPropertyName("c")]
    public bool Completed => RewardState != EGiftState.Close;

    [JsonPropertyName("t")]
    public EGiftState RewardState { get; set; }

    /// <summary>Whether the quest has counted what the player had done before he got it.</summary>
    [JsonPropertyName("st")]
    public bool InitializedOnStart { get; set; }

    /// <summary>Whether it is a golden quest.</summary>
    [JsonPropertyName("p")]
    public bool IsPremium { get; set; }

    /// <summary>A value that was drawn for this quest, such as a tower's id. Null if the quest has none.</summary>
    [JsonPropertyName("dv1")]
    public int? Value1 { get; set; }

    /// <summary>A second value that was drawn for this quest, such as a boss. If null, the value of the table counts.</summary>
    [JsonPropertyName("dv2")]
    public int? Value2 { get; set; }

    [JsonPropertyName("bm")]
    public EQuestBattleMode BattleMode { get; set; }
}
