using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

/// <summary>
/// A record of the save: how many battles the player has fought and won. Battles "in session" are counted since the start, or since the
/// player's last long pause.
/// </summary>
[Saved("battle_results_data")]
public sealed class BattleResultsData : ISaveData
{
    public ReactiveProperty<int> WinStreak { get; } = new();

    [JsonPropertyName("WinsCount")]
    public int PVPWinsCount { get; set; }

    [JsonPropertyName("LooseStreak")]
    public ReactiveProperty<int> LoseStreak { get; } = new();

    [JsonPropertyName("CompletedBattles")]
    public int PVPCompletedBattles { get; set; }

    /// <summary>How many of the bots that new players meet first the player has defeated.</summary>
    public ReactiveProperty<int> CompletedEntryLevels { get; } = new();

    /// <summary>
    /// How many battles have passed since the last one in which the bot lost its connection, left, or stopped playing for a while. The
    /// count stops when the next such battle may come.
    /// </summary>
    public ReactiveProperty<int> WithoutFakeOnlineCountBattle { get; } = new();

    public int COOPWinsCount { get; set; }

    public int COOPCompletedBattles { get; set; }

    public int ChallengeTowerWinsCount { get; set; }

    public int ChallengeTowerCompletedBattles { get; set; }

    public int TestSiteDreamTeamWins { get; set; }

    public int TestSiteClonesWarWins { get; set; }

    public int TestSiteCommanderSelectionWins { get; set; }

    public int TestSiteDreamTeamBattles { get; set; }

    public int TestSiteClonesWarBattles { get; set; }

    public int TestSiteCommanderSelectionBattles { get; set; }

    public int PVPCompletedBattlesInDay { get; set; }

    public int COOPCompletedBattlesInDay { get; set; }

    public int ChallengeTowerCompletedBattlesInDay { get; set; }

    /// <summary>How many battles of all modes the player has won.</summary>
    [JsonIgnore]
    public ReactiveProperty<int> CommonWinsCount { get; } = new();

    /// <summary>How many battles of all modes the player has fought.</summary>
    [JsonIgnore]
    public ReactiveProperty<int> CommonCompletedBattles { get; } = new();

    [JsonIgnore]
    public ReactiveProperty<int> CompletedBattlesInSession { get; } = new();

    [JsonIgnore]
    public int PVPCompletedBattlesInSession { get; private set; }

    [JsonIgnore]
    public int COOPCompletedBattlesInSession { get; private set; }

    [JsonIgnore]
    public int ChallengeTowerCompletedBattlesInSession { get; private set; }

    [JsonIgnore]
    public int TestSiteWins => TestSiteDreamTeamWins + TestSiteClonesWarWins + TestSiteCommanderSelectionWins;

    [JsonIgnore]
    public int TestSiteBattles => TestSiteDreamTeamBattles + TestSiteClonesWarBattles + TestSiteCommanderSelectionBattles;

    public void OnLoaded()
    {
        CommonWinsCount.Value = PVPWinsCount + COOPWinsCount + ChallengeTowerWinsCount + TestSiteWins;
        CommonCompletedBattles.Value =
            PVPCompletedBattles + COOPCompletedBattles + ChallengeTowerCompletedBattles + TestSiteBattles;
    }

    /// <summary>Counts a battle that has ended.</summary>
    public void ProcessBattleFinish(EBattleMode battleMode, ETestSiteMode testSiteMode, EBattleResultType resultType)
    {
        var win = resultType == EBattleResultType.WON ? 1 : 0;
        switch (battleMode)
        {
            case EBattleMode.Pvp:
                PVPWinsCount += win;
                PVPCompletedBattles++;
                PVPCompletedBattlesInSession++;
                PVPCompletedBattlesInDay++;
                break;
            case EBattleMode.Coop:
                COOPWinsCount += win;
                COOPCompletedBattles++;
                COOPCompletedBattlesInSession++;
                COOPCompletedBattlesInDay++;
                break;
            case EBattleMode.ChallengeTower:
                ChallengeTowerWinsCount += win;
                ChallengeTowerCompletedBattles++;
                ChallengeTowerCompletedBattlesInSession++;
                ChallengeTowerCompletedBattlesInDay++;
                break;
            case EBattleMode.TestSite when testSiteMode == ETestSiteMode.DreamTeam:
                TestSiteDreamTeamWins += win;
                TestSiteDreamTeamBattles++;
                break;
            case EBattleMode.TestSite when testSiteMode == ETestSiteMode.ClonesWar:
                TestSiteClonesWarWins += win;
                TestSiteClonesWarBattles++;
                break;
            case EBattleMode.TestSite when testSiteMode == ETestSiteMode.CommanderSelection:
                TestSiteCommanderSelectionWins += win;
                TestSiteCommanderSelectionBattles++;
                break;
        }
        CommonWinsCount.Value += win;
        CommonCompletedBattles.Value++;
        CompletedBattlesInSession.Value++;
    }

    public void UpdateStreak(bool won)
    {
        WinStreak.Value = won ? WinStreak.Value + 1 : 0;
        LoseStreak.Value = won ? 0 : LoseStreak.Value + 1;
    }

    public void ClearDayData()
    {
        PVPCompletedBattlesInDay = 0;
        COOPCompletedBattlesInDay = 0;
        ChallengeTowerCompletedBattlesInDay = 0;
    }

    public void ResetSessionData()
    {
        CompletedBattlesInSession.Value = 0;
        PVPCompletedBattlesInSession = 0;
        COOPCompletedBattlesInSession = 0;
        ChallengeTowerCompletedBattlesInSession = 0;
    }
}
