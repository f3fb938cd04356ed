using Corvane.Config.Ranks;
using Corvane.Config.Reading;
using Corvane.Data.Records;
using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>All towers, and the prices and levels that they share.</summary>
public sealed class TowersConfig : LookupConfig
{
    private IReadOnlyDictionary<int, TowerConfig> _byId = new Dictionary<int, TowerConfig>();

    /// <summary>The price in mana of each upgrade in battle, from the first one on.</summary>
    [Limits(1)]
    public required IReadOnlyList<int> CostTowerUpgrade { get; init; }

    /// <summary>The level that a tower's card has when the player gets it, by rarity.</summary>
    [Limits(1, GameConstants.MaxCharacterLevel)]
    public required IReadOnlyDictionary<ERarityType, int> OpenLevel { get; init; }

    /// <summary>The card levels at which the player can have the next level for a short break, by rarity.</summary>
    [Limits(1, GameConstants.MaxCharacterLevel)]
    public required IReadOnlyDictionary<ERarityType, IntRange> AdsLevelUpLevelSpan { get; init; }

    /// <summary>The price of each step to the next card level, by rarity. The first entry leads from level 1 to level 2.</summary>
    public required IReadOnlyDictionary<ERarityType, UpgradeLevelData[]> LevelsData { get; init; }

    public required IReadOnlyList<TowerConfig> Towers { get; init; }

    /// <summary>Returns the tower with this id. If there is none, logs an error and returns the first tower.</summary>
    public TowerConfig GetConfigByTowerId(int id)
    {
        if (_byId.TryGetValue(id, out var tower)) return tower;
        Logger.PrintError($"TowersConfig -> GetConfigByTowerId -> Cant find tower config with \"{id}\" id");
        return Towers[0];
    }

    /// <summary>Whether there is a tower with this id.</summary>
    public bool CheckTowerId(int id) => _byId.ContainsKey(id);

    /// <summary>Whether random rewards can hold cards of this tower.</summary>
    public bool CanRandomTowerInRewards(int id) => _byId.TryGetValue(id, out var tower) && !tower.EventReward && !tower.InDevelop;

    /// <summary>Returns the towers whose cards the player can get in random rewards now.</summary>
    public IEnumerable<CharacterState> GetReceivable(CharactersStateData characters) =>
        characters.CharacterStates.Where(state => !state.Blocked && CanRandomTowerInRewards(state.Id));

    /// <summary>Returns the towers of a rarity whose cards the player can get in random rewards now.</summary>
    public IEnumerable<CharacterState> GetReceivable(CharactersStateData characters, ERarityType rarity) =>
        GetReceivable(characters).Where(state => GetConfigByTowerId(state.Id).RarityType == rarity);

    /// <summary>Whether the player needs no more cards of this tower.</summary>
    public bool IsComplete(CharacterState state) => state.IsComplete(level => GetLevelDataForNextLevel(level, GetConfigByTowerId(state.Id).RarityType));

    /// <summary>Returns the price of the step from a card level to the next. At the last level, the price is 0 cards.</summary>
    public UpgradeLevelData GetLevelDataForNextLevel(int currentLevel, ERarityType rarity) =>
        LevelsData.TryGetValue(rarity, out var rows) && currentLevel >= 1 && currentLevel <= rows.Length ? rows[currentLevel - 1] : default;

    /// <summary>Returns the level that a tower's card has when the player gets it.</summary>
    public int GetOpenLevel(ERarityType rarity) => OpenLevel.GetValueOrDefault(rarity, 1);

    /// <summary>Returns the price in mana of a tower's next upgrade in battle.</summary>
    /// <param name="level">The upgrade level that the tower has now, from 1.</param>
    /// <param name="discountCoefficient">The factor on the price.</param>
    public int GetNextUpgradePriceForLevel(int level, float discountCoefficient = 1)
    {
        if (level < 1 || level > CostTowerUpgrade.Count)
        {
            Logger.PrintError($"GetNextUpgradePriceForLevel level is outside range {level}");
            level = Math.Clamp(level, 1, CostTowerUpgrade.Count);
        }
        return (int)MathF.Round(CostTowerUpgrade[level - 1] * discountCoefficient);
    }

    /// <summary>Draws a tower for a bot's deck among those that belong to one of the classes and that the rank has opened.</summary>
    /// <param name="tryGetLegendary">
    /// Whether legendary towers are preferred. Otherwise, they are only drawn if no other tower passes <paramref name="checkTower"/>.
    /// </param>
    /// <param name="checkTower">Whether a tower can be in the deck. If none can, one of the others is drawn.</param>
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

    /// <summary>Draws a tower among those that the rank has opened.</summary>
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

    /// <summary>
    /// Draws any released tower and logs an error, so that a battle can begin even if the tables have no fitting tower for its bot.
    /// </summary>
    private TowerConfig GetAnyTower(string wanted, Random random)
    {
        Logger.PrintError($"TowersConfig -> no tower {wanted}");
        var towers = Towers.Where(tower => CanRandomTowerInRewards(tower.Id)).ToArray();
        return towers.Length == 0 ? Towers[0] : towers[random.Next(towers.Length)];
    }
}
