namespace Corvane.Data;

/// <summary>The pace of a bot's decisions. <see cref="Random"/> leaves it to the bot.</summary>
public enum EDevBotDecisionTimeType
{
    Random = -1,
    Hurry = 0,
    Slowpoke = 1,
    Racing = 2,
}

/// <summary>What a bot may do on its board. Each name is a group of its rules.</summary>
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

/// <summary>What developers and tests set before a battle begins. Nothing of it is saved.</summary>
public sealed class DevSettings
{
    /// <summary>The developer tools are on.</summary>
    public bool IsActive { get; init; }

    /// <summary>The game goes straight to a battle instead of the menu.</summary>
    public bool StartsInBattle { get; set; }

    public bool SkipOpponentSearching { get; set; }

    /// <summary>Which of the waits that the table has for the day comes, from 1; 0 leaves it to chance.</summary>
    public int SearchDelay { get; set; }

    /// <summary>The player's side is played by a bot as well.</summary>
    public bool PlayerAsBot { get; set; }

    public EDevBotDecisionTimeType BotDecisionTimeType { get; set; } = EDevBotDecisionTimeType.Random;

    /// <summary>Bots stand still.</summary>
    public bool TurnOffBots { get; set; }

    /// <summary>Bots play to the end.</summary>
    public bool TurnOffLeave { get; set; }

    /// <summary>Bots tell the log what they do.</summary>
    public bool BotLogs { get; set; }

    /// <summary>What bots may do.</summary>
    public EBotLogicBlock CustomBotLogicBlocks { get; set; } = EBotLogicBlock.All;

    public bool ShuffleBotTowers { get; set; } = true;

    /// <summary>The bot gets the player's deck, levels, hero and equipment.</summary>
    public bool IsBotDeckEqualToPlayerDeck { get; set; }

    /// <summary>0 leaves the choice to the bot's tables.</summary>
    public int BotHeroId { get; set; }

    public int BotHeroLevel { get; set; }

    /// <summary>Five towers, or nothing. 0 leaves a slot as it is.</summary>
    public int[]? BotTowerDeck { get; set; }

    public int[]? BotTowerLevelDeck { get; set; }

    public int[]? UserTowerDeck { get; set; }

    public int[]? UserTowerLevelDeck { get; set; }

    /// <summary>Of every tower that is put up, on both sides. 0 leaves it to the decks.</summary>
    public int TowerLevel { get; set; }

    public int TowerUpgrade { get; set; }

    /// <summary>What bots wear. Nothing leaves it to their tables.</summary>
    public Dictionary<EPieceEquipmentType, EEquipmentType> BotEquipment { get; } = [];

    public int BotEquipmentLevel { get; set; } = 1;

    /// <summary>Talents that take the place of the cards' own. None leaves those.</summary>
    public HashSet<string> UserTalents { get; } = [];

    public HashSet<string> OpponentTalents { get; } = [];

    /// <summary>Their findings in the laboratory don't count.</summary>
    public bool UserDnaBlocked { get; set; }

    public bool OpponentDnaBlocked { get; set; }

    /// <summary>Both together: the battle does not end when the hearts are gone.</summary>
    public bool ImmortalUser { get; set; }

    public bool ImmortalOpponent { get; set; }

    /// <summary>Nothing leaves it to the calendar.</summary>
    public bool? TestSiteIsOpen { get; set; }

    public ETestSiteMode? TestSiteMode { get; set; }

    public EFactionType? Faction { get; set; }

    public EFactionModificatorType? FactionModificator { get; set; }

    /// <summary>The next boss, by its name id; whoever uses it clears it.</summary>
    public string? BossId { get; set; }

    /// <summary>Puts into a deck what the developer wants there, where it makes sense.</summary>
    public static void Replace(int[] values, int[]? wanted, Func<int, bool> isValid)
    {
        if (wanted?.Length != values.Length) return;
        for (var i = 0; i < wanted.Length; i++)
            if (isValid(wanted[i])) values[i] = wanted[i];
    }
}
