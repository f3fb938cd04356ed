namespace Corvane.Config;

/// <summary>
/// Numbers of the game's rules that are in no table and that several parts of the game use. A number that only one class uses stands in
/// that class.
/// </summary>
public static class GameConstants
{
    // The board and the towers on it.
    public const int TowerPlacesRows = 3;
    public const int TowerPlacesCols = 5;
    public const int TowerPlacesTotal = TowerPlacesRows * TowerPlacesCols;
    public const int MinTierTower = 1;
    public const int MaxTierTower = 7;
    /// <summary>The highest tier of which two towers can be merged.</summary>
    public const int MaxTierTowerForMerge = 6;
    public const int MaxTowerUpgradeLevel = 5;
    /// <summary>By how much mana each bought tower raises the price of the next.</summary>
    public const int RiseInPriceForeachInstallTower = 10;
    public const int MaxWaveCount = 30;
    /// <summary>The radius in which damage to an area hits enemies, in world units, unless the tower has its own.</summary>
    public const float AoeRadius = 0.4f;
    /// <summary>The seconds between two steps of an ability that goes on for a while.</summary>
    public const float Tick = 0.4f;

    // Cards and decks.
    public const int CardsInDeckCount = 5;
    public const int MaxCharacterLevel = 15;
    public const int MaxHeroUpgradeLevel = 20;
    /// <summary>The part of a player's crit, in percent, that doesn't come from his cards.</summary>
    public const int StartGlobalCrit = 178;
    public const int MaxCritRewardLevel = 31;
    /// <summary>How many chips one legendary card is worth.</summary>
    public const int ConvertChipsToLegendPrice = 1000;

    // Ranks at which something opens.
    public const int SummonOpenRankNumber = 4;
    public const int OpenCoopRank = 7;
    public const int ChampionsBpOpenRankNumber = 8;

    // Equipment.
    public const int AbsoluteMaxEquipmentLevel = 50;
    /// <summary>How many pieces a new piece of gear costs, together with <see cref="CountSoftForCreateEquipment"/> gold.</summary>
    public const int CountPiecesForCreateEquipment = 100;
    public const int CountSoftForCreateEquipment = 1000;

    /// <summary>How many of the first random gear pieces that a player gets are all for the backpack. Only later ones are really random.</summary>
    public const int DisableRandomBeforeEarnedRandomPieces = 300;

    /// <summary>The highest difficulty of a bot. The lowest is 0.</summary>
    public const int MaxBotDifficulty = 9;

    /// <summary>The last level of gear in each rarity. From there, only a merge leads to the next level.</summary>
    public static readonly IReadOnlySet<int> EquipmentsMaxLevels = new HashSet<int> { 5, 15, 30, AbsoluteMaxEquipmentLevel };

    /// <summary>The ids of the towers that a new player has.</summary>
    public static readonly IReadOnlyList<int> StartFoundCharacterId =
    [
        TowerIds.Electrician, TowerIds.Welder, TowerIds.GreenSnake, TowerIds.Iceman, TowerIds.Boy, TowerIds.Cop,
    ];

    /// <summary>The ids of the towers in the deck of the player's first battle. All of them are in <see cref="StartFoundCharacterId"/>.</summary>
    public static readonly IReadOnlyList<int> TutorialDeck =
    [
        TowerIds.Boy, TowerIds.Electrician, TowerIds.Welder, TowerIds.Iceman, TowerIds.GreenSnake,
    ];

    public static readonly IReadOnlyList<int> StartFoundHeroId = [HeroIds.Genius];

    public static readonly IReadOnlyList<int> StartEmojiId = [1, 2, 3, 4, 5, 6, 7, 8];

    /// <summary>Returns the price in mana of the next tower for a side that has bought this many.</summary>
    public static int GetNextTowerPrice(int boughtTowers) => RiseInPriceForeachInstallTower * (boughtTowers + 1);
}
