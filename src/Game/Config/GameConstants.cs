namespace Corvane.Config;

/// <summary>Rules that several parts of the game share and no table changes. A number with a single reader stands beside it.</summary>
public static class GameConstants
{
    // The board and the towers on it.
    public const int TowerPlacesRows = 3;
    public const int TowerPlacesCols = 5;
    public const int TowerPlacesTotal = TowerPlacesRows * TowerPlacesCols;
    public const int MinTierTower = 1;
    public const int MaxTierTower = 7;
    public const int MaxTierTowerForMerge = 6;
    public const int MaxTowerUpgradeLevel = 5;
    public const int RiseInPriceForeachInstallTower = 10;
    public const int MaxWaveCount = 30;
    public const float AoeRadius = 0.4f;
    public const float Tick = 0.4f;

    // Cards and decks.
    public const int CardsInDeckCount = 5;
    public const int MaxCharacterLevel = 15;
    public const int MaxHeroUpgradeLevel = 20;
    public const int StartGlobalCrit = 178;
    public const int MaxCritRewardLevel = 31;
    public const int ConvertChipsToLegendPrice = 1000;

    // Ranks at which something opens.
    public const int SummonOpenRankNumber = 4;
    public const int OpenCoopRank = 7;
    public const int ChampionsBpOpenRankNumber = 8;

    // Equipment.
    public const int AbsoluteMaxEquipmentLevel = 50;
    public const int CountPiecesForCreateEquipment = 100;
    public const int CountSoftForCreateEquipment = 1000;

    /// <summary>Until the player has earned this many random pieces, they are all for the backpack.</summary>
    public const int DisableRandomBeforeEarnedRandomPieces = 300;

    public const int MaxBotDifficulty = 9;

    /// <summary>The last level of each rarity. Only a merge leads on.</summary>
    public static readonly IReadOnlySet<int> EquipmentsMaxLevels = new HashSet<int> { 5, 15, 30, AbsoluteMaxEquipmentLevel };

    public static readonly IReadOnlyList<int> StartFoundCharacterId =
    [
        TowerIds.Electrician, TowerIds.Welder, TowerIds.GreenSnake, TowerIds.Iceman, TowerIds.Boy, TowerIds.Cop,
    ];

    /// <summary>What the player fights with in his first battle. All of it is among his start cards.</summary>
    public static readonly IReadOnlyList<int> TutorialDeck =
    [
        TowerIds.Boy, TowerIds.Electrician, TowerIds.Welder, TowerIds.Iceman, TowerIds.GreenSnake,
    ];

    public static readonly IReadOnlyList<int> StartFoundHeroId = [HeroIds.Genius];

    public static readonly IReadOnlyList<int> StartEmojiId = [1, 2, 3, 4, 5, 6, 7, 8];

    /// <summary>What the next tower costs in mana, for a side that has bought this many.</summary>
    public static int GetNextTowerPrice(int boughtTowers) => RiseInPriceForeachInstallTower * (boughtTowers + 1);
}
