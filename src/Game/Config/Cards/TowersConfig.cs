using Corvane.Config.Ranks;
using Corvane.Config.Reading;
using Corvane.Data.Records;
using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>All towers, and the prices and levels that they share.</summary>
public sealed class TowersConfig : LookupConfig
{
    private IReadOnlyDictionary<int, TowerConfig> _byId = new Dictionary<int, TowerConfig>();

    /// <summary>Mana for the next upgrade in battle, by the upgrade that the kind has.</summary>
    [Limits(1)]
    public required IReadOnlyList<int> CostTowerUpgrade { get; init; }

    [Limits(1, GameConstants.MaxCharacterLevel)]
    public required IReadOnlyDictionary<ERarityType, int> OpenLevel { get; init; }

    /// <summary>The card levels at which a level-up offers an extra reward.</summary>
    [Limits(1, GameConstants.MaxCharacterLevel)]
    public required IReadOnlyDictionary<ERarityType, IntRange> AdsLevelUpLevelSpan { get; init; }

    /// <summary>Row 0 leads from level 1 to level 2.</summary>
    public required IReadOnlyDictionary<ERarityType, UpgradeLevelData[]> LevelsData { get; init; }

    public required IReadOnlyList<TowerConfig> Towers { get; init; }

    public TowerConfig GetConfigByTowerId(int id)
    {
        if (_byId.TryGetValue(id, out var tower)) return tower;
        Logger.PrintError($"TowersConfig -> GetConfigByTowerId -> Cant find tower config with \"{id}\" id");
        return Towers[0];
    }

    public bool CheckTowerId(int id) => _byId.ContainsKey(id);

    public bool CanRandomTowerInRewards(int id) => _byId.TryGetValue(id, out var tower) && !tower.EventReward && !tower.InDevelop;

    /// <summary>The cards that chance can bring the player now.</summary>
    public IEnumerable<CharacterState> GetReceivable(CharactersStateData characters) =>
        characters.CharacterStates.Where(state => !state.Blocked && CanRandomTowerInRewards(state.Id));

    public IEnumerable<CharacterState> GetReceivable(CharactersStateData characters, ERarityType rarity) =>
        GetReceivable(characters).Where(state => GetConfigByTowerId(state.Id).RarityType == rarity);

    /// <summary>The player needs no more cards of it.</summary>
    public bool IsComplete(CharacterState state) => state.IsComplete(level => GetLevelDataForNextLevel(level, GetConfigByTowerId(state.Id).RarityType));

    /// <summary>What leads on from this card level; nothing at the last one.</summary>
    public UpgradeLevelData GetLevelDataForNextLevel(int currentLevel, ERarityType rarity) =>
        LevelsData.TryGetValue(rarity, out var rows) && currentLevel >= 1 && currentLevel <= rows.Length ? rows[currentLevel - 1] : default;

    public int GetOpenLevel(ERarityType rarity) => OpenLevel.GetValueOrDefault(rarity, 1);

    /// <summary>Mana for the next upgrade of a kind that has this many.</summary>
    public int GetNextUpgradePriceForLevel(int level, float discountCoefficient = 1)
    {
        if (level < 1 || level > CostTowerUpgrade.Count)
        {
            Logger.PrintError($"GetNextUpgradePriceForLevel level is outside range {level}");
            level = Math.Clamp(level, 1, CostTowerUpgrade.Count);
        }
        return (int)(CostTowerUpgrade[level - 1] * discountCoefficient);
    }

    /// <summary>A tower for a bot's deck: of one of the classes, and open at the rank.</summary>
    /// <param name="checkTower">Whether the tower still fits the deck; ignored when none does.</param>
    public TowerConfig GetRandomTowerByClassWithRankWeight(
        ETowerClassType randomClass,
        int rank,
        RatingConfig rating,
        bool tryGetLegendary,
        Predicate<TowerConfig> checkTower,
        Random random)
    {
        var towers = Towers.Where(tower => tower.IsHasAnyClassesType(randomClass) && IsOpen(tower, rank, rating)).ToArray();
        if (towers.Length == 0) return GetAnyTower($"of class {randomClass} at rank {rank}", random);
        random.Shuffle(towers);
        return (tryGetLegendary ? towers.FirstOrDefault(tower => IsLegendary(tower) && checkTower(tower)) : null)
            ?? towers.FirstOrDefault(tower => !IsLegendary(tower) && checkTower(tower))
            ?? towers.FirstOrDefault(tower => checkTower(tower))
            ?? towers[0];
    }

    public TowerConfig GetRandomTowerWithRank(int rank, RatingConfig rating, bool canSelectLegendary, Random random)
    {
        var towers = Towers.Where(tower => IsOpen(tower, rank, rating) && (canSelectLegendary || !IsLegendary(tower))).ToArray();
        return towers.Length == 0 ? GetAnyTower($"at rank {rank}", random) : towers[random.Next(towers.Length)];
    }

    internal void Initialize(IReadOnlyList<AttributeAsset> attributes, TalentsConfig talents, IReadOnlySet<int> released)
    {
        _byId = Towers.ByName(static tower => tower.Id);
        var attributesByKey = attributes.ByName(static attribute => attribute.Key);
        var talentsByTower = talents.Talents.ToLookup(talent => talent.TowerId);
        foreach (var tower in Towers)
            tower.Initialize(attributesByKey, talentsByTower[tower.Id], released.Contains(tower.Id));
    }

    private static bool IsOpen(TowerConfig tower, int rank, RatingConfig rating) =>
        !tower.InDevelop && rating.IsTowerOpenedByRank(rank, tower.Id, out _);

    private static bool IsLegendary(TowerConfig tower) => tower.RarityType == ERarityType.Legendary;

    /// <summary>A battle needs its bot, whatever the tables say.</summary>
    private TowerConfig GetAnyTower(string wanted, Random random)
    {
        Logger.PrintError($"TowersConfig -> no tower {wanted}");
        var towers = Towers.Where(tower => CanRandomTowerInRewards(tower.Id)).ToArray();
        return towers.Length == 0 ? Towers[0] : towers[random.Next(towers.Length)];
    }
}
