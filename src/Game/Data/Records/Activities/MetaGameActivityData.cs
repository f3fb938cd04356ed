using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records.Activities;

/// <summary>A record of the save: the player's progress in tournaments and other events. Times are saved as ticks, unless they are dates.</summary>
[Saved("meta_game")]
public sealed class MetaGameActivityData : ISaveData
{
    public TournamentSaveData TournamentSaveData { get; set; } = new();

    public MetaGameQuestData MetaGameQuestData { get; set; } = new();

    public ChallengeQuestData ChallengeQuestData { get; set; } = new();

    public RaceOfChampionsSaveData RaceOfChampionsSaveData { get; set; } = new();

    [JsonPropertyName("TestSiteActivityData")]
    public TestSiteActivityData TestSiteData { get; set; } = new();

    /// <summary>The player's final places in tournaments and races, counted from 0, by the id of the event. Each is kept until he has seen it.</summary>
    public Dictionary<string, int> FinalPlaces { get; set; } = [];
}

/// <summary>What the player has seen of an event: its explanation, the invitation to it, and its screen.</summary>
public sealed class JoinData
{
    [JsonPropertyName("s")]
    public bool ShowedTutorial { get; set; }

    /// <summary>When the event's present period began, in ticks.</summary>
    [JsonPropertyName("l")]
    public long LatestShowedJoinScreen { get; set; }

    /// <summary>How many times the player can still be invited to the event in this period.</summary>
    [JsonPropertyName("n")]
    public int RemainingNumbersOfShowJoinScreen { get; set; }

    /// <summary>Whether the player has opened the event's screen in this period.</summary>
    [JsonPropertyName("v")]
    public bool HasVisitActivityScreen { get; set; }

    /// <summary>Begins a new period of the event, in which the player is invited once more.</summary>
    /// <returns>Whether the period is a new one. If it had begun already, nothing changes.</returns>
    public bool Renew(DateTime start)
    {
        if (LatestShowedJoinScreen == start.Ticks) return false;
        (LatestShowedJoinScreen, RemainingNumbersOfShowJoinScreen, HasVisitActivityScreen) = (start.Ticks, 1, false);
        return true;
    }

    /// <summary>The data of an event to which the player can be invited once.</summary>
    internal static JoinData Once => new() { RemainingNumbersOfShowJoinScreen = 1 };
}

/// <summary>The player or one of his rivals in the table of a tournament or race.</summary>
public sealed class PlaceSaveData
{
    [JsonPropertyName("us")]
    public bool IsUser { get; set; }

    [JsonPropertyName("avtId")]
    public int AvatarId { get; set; }

    [JsonPropertyName("frId")]
    public int FrameId { get; set; }

    [JsonPropertyName("nn")]
    public string Nickname { get; set; } = "";

    [JsonPropertyName("ps")]
    public bool PremiumStatus { get; set; }

    [JsonPropertyName("p")]
    public int Points { get; set; }

    /// <summary>The order in which the table is shown until somebody has points.</summary>
    [JsonPropertyName("sp")]
    public int RandomStartPositionIndex { get; set; }
}

/// <summary>The tournament that the player has joined last.</summary>
public sealed class TournamentSaveData
{
    /// <summary>The id of the tournament.</summary>
    public string LatestId { get; set; } = "";

    /// <summary>Whether the player still has to get his reward. It is true from joining the tournament on.</summary>
    public bool UnclaimedRewardFlag { get; set; }

    /// <summary>When the player has joined the tournament, which then lasts for a fixed time.</summary>
    public long LatestStartDate { get; set; }

    public long LastBattleDate { get; set; }

    /// <summary>What the player has seen of the tournament that counts hearts.</summary>
    public JoinData HeartJoinData { get; set; } = JoinData.Once;

    /// <summary>What the player has seen of the tournament that counts wins.</summary>
    public JoinData HillJoinData { get; set; } = JoinData.Once;

    /// <summary>What the player has seen of the tournament that counts waves.</summary>
    public JoinData HorizonJoinData { get; set; } = JoinData.Once;

    /// <summary>When the rivals last got points.</summary>
    public long LatestAddPointDate { get; set; }

    /// <summary>The player and his rivals.</summary>
    public PlaceSaveData[] Data { get; set; } = [];
}

/// <summary>The quest week in which the player takes part.</summary>
public sealed class MetaGameQuestData
{
    public JoinData JoinData { get; set; } = JoinData.Once;

    /// <summary>When the quest week began for the player.</summary>
    public long Started { get; set; }

    /// <summary>Whether the quest week is over for the player, because he has claimed all its rewards or because it has ended.</summary>
    public bool Completed { get; set; }
}

/// <summary>The challenge: a quest with a time limit, which the player has to accept.</summary>
public sealed class ChallengeQuestData
{
    public JoinData JoinData { get; set; } = new();

    /// <summary>When the quest was drawn.</summary>
    public long LastUpdateQuestDateTime { get; set; }

    /// <summary>When the player has accepted the quest; 0 if he hasn't.</summary>
    public long LastStartedDateTime { get; set; }

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public long CompleteQuestProgressDateTime { get; set; }

    /// <summary>When the accepted quest ended, by claiming its reward or after its day; 0 until then.</summary>
    public long CompletedDateTime { get; set; }

    /// <summary>Whether the player has exchanged the quest for a short break.</summary>
    public bool RerolledByAds { get; set; }

    /// <summary>Whether the player has exchanged the quest for free, which needs the premium status.</summary>
    public bool RerolledByPremStatus { get; set; }
}

/// <summary>The race for pass points in which the player takes part.</summary>
public sealed class RaceOfChampionsSaveData
{
    public JoinData JoinData { get; set; } = JoinData.Once;

    /// <summary>Whether the player still has to get his reward. It is true from the start of the race on.</summary>
    public bool UnclaimedRewardFlag { get; set; }

    /// <summary>When the player has joined the race.</summary>
    public long LatestStartDate { get; set; }

    /// <summary>When the player has reached the goal.</summary>
    public long LatestUserReachedPoints { get; set; }

    /// <summary>When the rivals last got points.</summary>
    public long LatestAddPointDate { get; set; }

    /// <summary>The player and his rivals.</summary>
    public PlaceSaveData[] Data { get; set; } = [];

    /// <summary>For each entry of <see cref="Data"/>, the id of the curve by which a rival gets his points.</summary>
    public int[] PointCurveId { get; set; } = new int[7];
}

/// <summary>What the save knows of the test site besides its own records.</summary>
public sealed class TestSiteActivityData
{
    public JoinData JoinData { get; set; } = JoinData.Once;

    public int BotDifficulty { get; set; }

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public DateTime FirstActivityStartDate { get; set; }

    /// <summary>When the test site was first open for the player.</summary>
    public DateTime FirstActivityDate { get; set; }

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public int LastStashNumber { get; set; }
}
