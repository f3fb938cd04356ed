using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records.Activities;

/// <summary>Where the player stands in the timed events. Times are ticks unless they are dates.</summary>
[Saved("meta_game")]
public sealed class MetaGameActivityData : ISaveData
{
    public TournamentSaveData TournamentSaveData { get; set; } = new();

    public MetaGameQuestData MetaGameQuestData { get; set; } = new();

    public ChallengeQuestData ChallengeQuestData { get; set; } = new();

    public RaceOfChampionsSaveData RaceOfChampionsSaveData { get; set; } = new();

    [JsonPropertyName("TestSiteActivityData")]
    public TestSiteActivityData TestSiteData { get; set; } = new();
}

public sealed class JoinData
{
    [JsonPropertyName("s")]
    public bool ShowedTutorial { get; set; }

    [JsonPropertyName("l")]
    public long LatestShowedJoinScreen { get; set; }

    [JsonPropertyName("n")]
    public int RemainingNumbersOfShowJoinScreen { get; set; }

    [JsonPropertyName("v")]
    public bool HasVisitActivityScreen { get; set; }

    /// <summary>With a new period, the player is invited once more.</summary>
    /// <returns>Whether it is a new one.</returns>
    public bool Renew(DateTime start)
    {
        if (LatestShowedJoinScreen == start.Ticks) return false;
        (LatestShowedJoinScreen, RemainingNumbersOfShowJoinScreen, HasVisitActivityScreen) = (start.Ticks, 1, false);
        return true;
    }

    internal static JoinData Once => new() { RemainingNumbersOfShowJoinScreen = 1 };
}

/// <summary>One line of a table of rivals.</summary>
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

    [JsonPropertyName("sp")]
    public int RandomStartPositionIndex { get; set; }
}

public sealed class TournamentSaveData
{
    public string LatestId { get; set; } = "";

    public bool UnclaimedRewardFlag { get; set; }

    public long LatestStartDate { get; set; }

    public long LastBattleDate { get; set; }

    public JoinData HeartJoinData { get; set; } = JoinData.Once;

    public JoinData HillJoinData { get; set; } = JoinData.Once;

    public JoinData HorizonJoinData { get; set; } = JoinData.Once;

    public long LatestAddPointDate { get; set; }

    public PlaceSaveData[] Data { get; set; } = [];
}

public sealed class MetaGameQuestData
{
    public JoinData JoinData { get; set; } = JoinData.Once;

    public long Started { get; set; }

    public bool Completed { get; set; }
}

public sealed class ChallengeQuestData
{
    public JoinData JoinData { get; set; } = new();

    public long LastUpdateQuestDateTime { get; set; }

    public long LastStartedDateTime { get; set; }

    public long CompleteQuestProgressDateTime { get; set; }

    public long CompletedDateTime { get; set; }

    public bool RerolledByAds { get; set; }

    public bool RerolledByPremStatus { get; set; }
}

public sealed class RaceOfChampionsSaveData
{
    public JoinData JoinData { get; set; } = JoinData.Once;

    public bool UnclaimedRewardFlag { get; set; }

    public long LatestStartDate { get; set; }

    public long LatestUserReachedPoints { get; set; }

    public long LatestAddPointDate { get; set; }

    public PlaceSaveData[] Data { get; set; } = [];

    public int[] PointCurveId { get; set; } = new int[7];
}

public sealed class TestSiteActivityData
{
    public JoinData JoinData { get; set; } = JoinData.Once;

    public int BotDifficulty { get; set; }

    public DateTime FirstActivityStartDate { get; set; }

    public DateTime FirstActivityDate { get; set; }

    public int LastStashNumber { get; set; }
}
