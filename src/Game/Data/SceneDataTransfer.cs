namespace Corvane.Data;

/// <summary>
/// What the menu tells the battle and the battle the menu. Each set-up writes only its own fields.
/// </summary>
public sealed class SceneDataTransfer
{
    public EBattleMode BattleMode { get; private set; } = EBattleMode.Pvp;

    public BattleData? BattleData { get; private set; }

    public EBattleResultType LastBattleResult { get; set; }

    /// <summary>The ticket spent on this battle comes back at its end.</summary>
    public bool ReturnCoopTicket { get; set; }

    public ECoopTicketKind CoopTicket { get; private set; }

    public ELocationType CoopLocation { get; private set; }

    /// <summary>The player has left the co-op screen for a battle, and comes back to it.</summary>
    public bool HasCoopScreenRedirection { get; set; }

    /// <summary>The next reward is larger; whoever pays it clears the mark.</summary>
    public bool IsPvpRewardIncreasedByAds { get; set; }

    public bool CoopRewardIncreased { get; set; }

    /// <summary>The battle at the test site that was agreed on last.</summary>
    public TestSiteBattle? TestSite { get; private set; }

    public ETestSiteMode TestSiteMode => TestSite?.Mode ?? default;

    /// <summary>The player has left the test site's screen for a battle, and comes back to it.</summary>
    public bool TestSiteScreenRequest { get; set; }

    public string BattleID { get; private set; } = "";

    public bool IsCoop => BattleMode == EBattleMode.Coop;

    /// <summary>0 outside co-op.</summary>
    public int Stage => IsCoop ? BattleData?.CoopStage ?? 0 : 0;

    /// <summary>He was there when the teams were chosen: nobody has to search for him.</summary>
    public bool IsRivalKnown => BattleMode == EBattleMode.TestSite && TestSiteMode != ETestSiteMode.ClonesWar;

    /// <summary>The next battle teaches the game.</summary>
    public bool IsTutorial { get; private set; }

    /// <summary>The next battle is a developer's, who wants nothing in his way.</summary>
    public bool IsTestBattle { get; private set; }

    public void SetupPvpData() => (BattleMode, BattleData, IsTutorial, IsTestBattle) = (EBattleMode.Pvp, null, false, false);

    public void SetupTestBattle()
    {
        SetupPvpData();
        IsTestBattle = true;
    }

    public void SetupTutorialData()
    {
        SetupPvpData();
        IsTutorial = true;
    }

    public void SetupCoopData(int chapter, int stage, ECoopTicketKind ticket, ELocationType location)
    {
        (BattleMode, BattleData, IsTutorial, IsTestBattle) = (EBattleMode.Coop, new() { CoopChapter = chapter, CoopStage = stage }, false, false);
        (CoopTicket, CoopLocation, ReturnCoopTicket) = (ticket, location, false);
    }

    public void SetupTestSiteData(TestSiteBattle battle) =>
        (BattleMode, BattleData, TestSite, IsTutorial, IsTestBattle) = (EBattleMode.TestSite, null, battle, false, false);

    public void GenerateBattleID() => BattleID = Guid.NewGuid().ToString();
}

/// <summary>What was fixed before the battle.</summary>
public sealed class BattleData
{
    public int CoopChapter { get; init; }

    public int CoopStage { get; init; }
}

/// <summary>What both sides play with at the test site, and what it is about.</summary>
public sealed record TestSiteBattle(ETestSiteMode Mode, TestSiteStake Stake, TestSiteTeam User, TestSiteTeam Opponent);

/// <summary>Tickets that a battle costs, and the points that it brings.</summary>
public sealed record TestSiteStake(int Tickets, int WinPoints, int LosePoints);

/// <param name="Towers">Their ids.</param>
public sealed record TestSiteTeam(IReadOnlyList<int> Towers, int HeroId);
