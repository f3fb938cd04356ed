using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Data.Records;

namespace Corvane.Config.Cards;

/// <summary>All heroes, and the prices of their levels.</summary>
public sealed class HeroesConfig : LookupConfig
{
    private Dictionary<int, HeroConfig> _byId = [];

    /// <summary>
    /// The price of each step to the next level, by rarity. The first entry opens the hero, the second one leads from level 1 to level 2.
    /// </summary>
    public required IReadOnlyDictionary<ERarityType, UpgradeLevelData[]> LevelsData { get; init; }

    public required IReadOnlyList<HeroConfig> Heroes { get; init; }

    /// <summary>Returns the hero with this id. If there is none, logs an error and returns the first hero.</summary>
    public HeroConfig GetConfigByHeroId(int id)
    {
        if (Find(id) is { } hero) return hero;
        Logger.PrintError($"HeroesConfig -> GetConfigByHeroId -> Cant find hero config with \"{id}\" id");
        return Heroes[0];
    }

    /// <summary>Whether random rewards can hold cards of this hero.</summary>
    public bool CanRandomHeroInRewards(int id) => Find(id) is { InDevelop: false };

    /// <summary>Returns the heroes of a rarity whose cards the player can get in random rewards now.</summary>
    public IEnumerable<HeroState> GetReceivable(HeroesStateData heroes, ERarityType rarity) =>
        heroes.States.Where(state => !state.Blocked && CanRandomHeroInRewards(state.Id) && GetConfigByHeroId(state.Id).RarityType == rarity);

    /// <summary>Whether the player needs no more cards of this hero.</summary>
    public bool IsComplete(HeroState state) => state.IsComplete(level => GetLevelDataForNextLevel(level, GetConfigByHeroId(state.Id).RarityType));

    /// <summary>Returns the price of the step from a level to the next. At the last level, the price is 0 cards.</summary>
    public UpgradeLevelData GetLevelDataForNextLevel(int currentLevel, ERarityType rarity) =>
        LevelsData.TryGetValue(rarity, out var rows) && currentLevel >= 0 && currentLevel < rows.Length ? rows[currentLevel] : default;

    internal void Initialize(IReadOnlyList<AttributeAsset> attributes, IReadOnlySet<int> released)
    {
        _byId = Heroes.ByName(static hero => hero.Id);
        var attributesByKey = attributes.ByName(static attribute => attribute.Key);
        foreach (var hero in Heroes)
            hero.Initialize(attributesByKey, released.Contains(hero.Id));
    }

    /// <summary>Returns the hero with this id, or null if there is none.</summary>
    public HeroConfig? Find(int id) => _byId.GetValueOrDefault(id);
}
