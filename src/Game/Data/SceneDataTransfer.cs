namespace Corvane.Data;

/// <summary>What the menu tells the next battle, and what a battle tells the menu afterwards.</summary>
public sealed class SceneDataTransfer
{
    public EBattleMode BattleMode { get; private set; } = EBattleMode.Pvp;

    /// <summary>The chosen stage of co-op. Null for all other battles.</summary>
    public BattleData? BattleData { get; private set; }

    public EBattleResultType LastBattleResult { get; set; }

    /// <summary>Whether the player gets the ticket that he has spent on the battle back at its end.</summary>
    public bool ReturnCoopTicket { get; set; }

    /// <summary>The ticket that the player has spent on the last co-op battle.</summary>
    public ECoopTicketKind CoopTicket { get; private set; }

    /// <summary>Whether the player has spent a ticket on the battle that he doesn't get back.</summary>
    public bool CostsTicket => IsCoop ? CoopTicket != ECoopTicketKind.None && !ReturnCoopTicket : BattleMode == EBattleMode.TestSite;

    /// <summary>The scenery of the co-op chapter.</summary>
    public ELocationType CoopLocation { get; private set; }

    /// <summary>Whether the menu opens the co-op screen after the battle, because the player has come from there.</summary>
    public bool HasCoopScreenRedirection { get; set; }

    /// <summary>The decks and stakes of the last battle that was prepared at the test site.</summary>
    public TestSiteBattle? TestSite { get; private set; }

    public ETestSiteMode TestSiteMode => TestSite?.Mode ?? default;

    /// <summary>Whether the menu opens the test site's screen after the battle, because the player has come from there.</summary>
    public bool TestSiteScreenRequest { get; set; }

    /// <summary>A random id of the battle, for analytics.</summary>
    public string BattleID { get; private set; } = "";

    public bool IsCoop => BattleMode == EBattleMode.Coop;

    /// <summary>The number of the co-op stage; 0 for all other battles.</summary>
    public int Stage => IsCoop ? BattleData?.CoopStage ?? 0 : 0;

    /// <summary>Whether the player has already met his rival while both chose their decks at the test site, so that no search is shown.</summary>
    public bool IsRivalKnown => BattleMode == EBattleMode.TestSite && TestSiteMode != ETestSiteMode.ClonesWar;

    /// <summary>Whether the next battle is the lesson in which a new player learns the game.</summary>
    public bool IsTutorial { get; private set; }

    /// <summary>Whether the next battle is a developer's test, without extras that could disturb it.</summary>
    public bool IsTestBattle { get; private set; }

    /// <summary>Prepares a battle against a rival.</summary>
    public void SetupPvpData() => (BattleMode, BattleData, IsTutorial, IsTestBattle) = (EBattleMode.Pvp, null, false, false);

    /// <summary>Prepares a developer's test battle.</summary>
    public void SetupTestBattle()
    {
        SetupPvpData();
        IsTestBattle = true;
    }

    /// <summary>Prepares the lesson in which a new player learns the game.</summary>
    public void SetupTutorialData()
    {
        SetupPvpData();
        IsTutorial = true;
    }

    /// <summary>Prepares a battle on a co-op stage.</summary>
    public void SetupCoopData(int chapter, int stage, ECoopTicketKind ticket, ELocationType location)
    {
        (BattleMode, BattleData, IsTutorial, IsTestBattle) = (EBattleMode.Coop, new() { CoopChapter = chapter, CoopStage = stage }, false, false);
        (CoopTicket, CoopLocation, ReturnCoopTicket) = (ticket, location, false);
    }

    /// <summary>Prepares a battle at the test site.</summary>
    public void SetupTestSiteData(TestSiteBattle battle) =>
        (BattleMode, BattleData, TestSite, IsTutorial, IsTestBattle) = (EBattleMode.TestSite, null, battle, false, false);

    public void GenerateBattleID() => BattleID = Guid.NewGuid().ToString();
}

/// <summary>The co-op stage on which a battle takes place.</summary>
public sealed class BattleData
{
    public int CoopChapter { get; init; }

    public int CoopStage { get; init; }
}

/// <summary>The mode, stakes and decks of a battle at the test site.</summary>
public sealed record TestSiteBattle(ETestSiteMode Mode, TestSiteStake Stake, TestSiteTeam User, TestSiteTeam Opponent);

/// <summary>The tickets that a battle at the test site costs, and the points for a win or a defeat.</summary>
public sealed record TestSiteStake(int Tickets, int WinPoints, int LosePoints);

/// <summary>The deck of one side at the test site.</summary>
/// <param name="Towers">The ids of the towers.</param>
public sealed record TestSiteTeam(IReadOnlyList<int> Towers, int HeroId);
