namespace Corvane.Data;

/// <summary>How fast a bot makes its decisions. With <see cref="Random"/>, the bot draws its pace.</summary>
public enum EDevBotDecisionTimeType
{
    Random = -1,
    Hurry = 0,
    Slowpoke = 1,
    Racing = 2,
}

/// <summary>The groups of rules by which bots play. Developers can switch each of them off.</summary>
[Flags]
public enum EBotLogicBlock
{
    None = 0,
    Skills = 1 << 0,
    BuyTower0 = 1 << 1,
    BuyTower1 = 1 << 2,
    Upgrade0 = 1 << 3,
    Upgrade1 = 1 << 4,
    Upgrade2 = 1 << 5,
    Upgrade3 = 1 << 6,
    EmergencyMerge = 1 << 7,
    MergeLadyMutation = 1 << 8,
    MergeOperator = 1 << 9,
    MergePredictorInfected = 1 << 10,
    MergeGeneral = 1 << 11,
    MergeAuraGenerator = 1 << 12,
    MergeCoachWithPlace1 = 1 << 13,
    MergeCoachWithAuragenerator = 1 << 14,
    MergeOneInstance = 1 << 15,
    Merge0 = 1 << 16,
    Merge1 = 1 << 17,
    Merge2 = 1 << 18,
    Merge3 = 1 << 19,
    Merge4 = 1 << 20,
    Merge4Object51 = 1 << 21,
    Merge5 = 1 << 22,
    MoveAuraPlace = 1 << 23,
    MoveAuraRange = 1 << 24,
    MovePsyho = 1 << 25,
    MoveDispel = 1 << 26,
    All = ~0,
}

/// <summary>Settings of battles and events for developers and tests. They are no part of the player's save.</summary>
public sealed class DevSettings
{
    /// <summary>Whether the developer tools are available.</summary>
    public bool IsActive { get; init; }

    /// <summary>Whether the game opens a battle instead of the menu when it starts.</summary>
    public bool StartsInBattle { get; set; }

    public bool SkipOpponentSearching { get; set; }

    /// <summary>Which of the possible delays of the search for a rival is used, from 1 on. If 0, it is drawn.</summary>
    public int SearchDelay { get; set; }

    /// <summary>Whether a bot plays for the player, too.</summary>
    public bool PlayerAsBot { get; set; }

    /// <summary>How fast bots make their decisions. With <see cref="EDevBotDecisionTimeType.Random"/>, they have their own pace.</summary>
    public EDevBotDecisionTimeType BotDecisionTimeType { get; set; } = EDevBotDecisionTimeType.Random;

    /// <summary>Whether bots do nothing.</summary>
    public bool TurnOffBots { get; set; }

    /// <summary>Whether bots never leave a battle or give up.</summary>
    public bool TurnOffLeave { get; set; }

    /// <summary>Whether bots write their decisions to the log.</summary>
    public bool BotLogs { get; set; }

    /// <summary>The rules that bots may use.</summary>
    public EBotLogicBlock CustomBotLogicBlocks { get; set; } = EBotLogicBlock.All;

    /// <summary>Whether the towers of a bot's deck stand in random order.</summary>
    public bool ShuffleBotTowers { get; set; } = true;

    /// <summary>Whether bots get the player's deck, card levels, hero and gear.</summary>
    public bool IsBotDeckEqualToPlayerDeck { get; set; }

    /// <summary>The id of the hero that bots get. If 0, they get their own.</summary>
    public int BotHeroId { get; set; }

    /// <summary>The level of the bots' heroes. If 0, they have their own.</summary>
    public int BotHeroLevel { get; set; }

    /// <summary>The ids of the five towers that bots get. Null keeps their own deck, and an id of 0 keeps their own tower in that slot.</summary>
    public int[]? BotTowerDeck { get; set; }

    /// <summary>The card levels of the five towers that bots have. Null keeps their own levels, and a level of 0 keeps that of the slot.</summary>
    public int[]? BotTowerLevelDeck { get; set; }

    /// <summary>
    /// The ids of the five towers that the player gets in battle. Null keeps his own deck, and an id of 0 keeps his own tower in that slot.
    /// </summary>
    public int[]? UserTowerDeck { get; set; }

    /// <summary>
    /// The card levels of the five towers that the player has in battle. Null keeps his own levels, and a level of 0 keeps that of the
    /// slot.
    /// </summary>
    public int[]? UserTowerLevelDeck { get; set; }

    /// <summary>The card level of every tower that is bought, on both sides. If 0, the decks decide.</summary>
    public int TowerLevel { get; set; }

    /// <summary>The upgrade level of every tower that is bought, on both sides. If 0, it is what the side has paid for.</summary>
    public int TowerUpgrade { get; set; }

    /// <summary>The gear that bots wear in each slot. If empty, they wear their own.</summary>
    public Dictionary<EPieceEquipmentType, EEquipmentType> BotEquipment { get; } = [];

    /// <summary>The level of the gear in <see cref="BotEquipment"/>.</summary>
    public int BotEquipmentLevel { get; set; } = 1;

    /// <summary>The ids of the talents that the player has in battle. If empty, he has those of his deck.</summary>
    public HashSet<string> UserTalents { get; } = [];

    /// <summary>The ids of the talents that bots have in battle. If empty, they have their own.</summary>
    public HashSet<string> OpponentTalents { get; } = [];

    /// <summary>Whether the player's DNA bonuses are switched off in battle.</summary>
    public bool UserDnaBlocked { get; set; }

    /// <summary>Whether the bots' DNA bonuses are switched off in battle.</summary>
    public bool OpponentDnaBlocked { get; set; }

    /// <summary>
    /// If this and <see cref="ImmortalOpponent"/> are true, the battle goes on when a side has lost all hearts. One alone does nothing.
    /// </summary>
    public bool ImmortalUser { get; set; }

    /// <summary>
    /// If this and <see cref="ImmortalUser"/> are true, the battle goes on when a side has lost all hearts. One alone does nothing.
    /// </summary>
    public bool ImmortalOpponent { get; set; }

    /// <summary>Whether the test site is open. If null, the calendar decides.</summary>
    public bool? TestSiteIsOpen { get; set; }

    /// <summary>The mode of the test site. If null, the calendar decides.</summary>
    public ETestSiteMode? TestSiteMode { get; set; }

    /// <summary>The favoured faction of the week. If null, the calendar decides.</summary>
    public EFactionType? Faction { get; set; }

    /// <summary>The rule of the week for the favoured faction. If null, the calendar decides.</summary>
    public EFactionModificatorType? FactionModificator { get; set; }

    /// <summary>The id of the next boss. It is used once and then set to null.</summary>
    public string? BossId { get; set; }

    /// <summary>Replaces the values of a deck by those that the developer wants, as far as they are valid.</summary>
    public static void Replace(int[] values, int[]? wanted, Func<int, bool> isValid)
    {
        if (wanted?.Length != values.Length) return;
        for (var i = 0; i < wanted.Length; i++)
            if (isValid(wanted[i])) values[i] = wanted[i];
    }
}
