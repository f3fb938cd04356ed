namespace Corvane.Data;

/// <summary>The kinds of battle. Quests compare them by their bits, see <see cref="Records.Quests.EQuestBattleMode"/>.</summary>
public enum EBattleMode
{
    None = 0,
    Pvp = 2,
    Coop = 4,
    ChallengeTower = 8,
    TestSite = 112,
}

/// <summary>How the decks for a battle at the test site are chosen.</summary>
public enum ETestSiteMode
{
    DreamTeam = 0,
    ClonesWar = 1,
    CommanderSelection = 2,
}

/// <summary>How a battle ended for one side.</summary>
public enum EBattleResultType
{
    NONE = 0,
    WON = 1,
    LOSE = 2,
    GIVEUP = 3,
}

/// <summary>The ticket that a player spends on a co-op battle to get more gold.</summary>
public enum ECoopTicketKind
{
    None = 0,
    Silver = 1,
    Golden = 2,
}

/// <summary>The scenery in which a battle takes place.</summary>
public enum ELocationType
{
    Default = 0,
    Farm = 1,
    City = 2,
    Army = 3,
    Wasteland = 4,
    Villains = 5,
    Supermarket = 6,
    CoopAirport = 7,
    CoopArsenal = 8,
    CoopSewer = 9,
    CoopLab = 10,
    CoopShip = 11,
    TestSite = 12,
}

/// <summary>The kinds of enemies: usual ones, bosses, and special ones with an ability or an effect of their own.</summary>
public enum EUnitType
{
    DEFAULT = 0,
    FAST = 1,
    STRONG = 2,
    BOSS = 3,
    MUTAGEN = 4,
    BOOM = 5,
    LIVING_MUTAGEN = 6,
    TELEPATH = 7,
    MEGAPHONE = 8,
    IRRADIATED = 9,
}
