using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Data.Records;

namespace Corvane.Config.Cards;

public sealed class HeroesConfig : LookupConfig
{
    private Dictionary<int, HeroConfig> _byId = [];

    /// <summary>Row 0 opens the hero, row 1 leads from level 1 to level 2.</summary>
    public required IReadOnlyDictionary<ERarityType, UpgradeLevelData[]> LevelsData { get; init; }

    public required IReadOnlyList<HeroConfig> Heroes { get; init; }

    public HeroConfig GetConfigByHeroId(int id)
    {
        if (Find(id) is { } hero) return hero;
        Logger.PrintError($"HeroesConfig -> GetConfigByHeroId -> Cant find hero config with \"{id}\" id");
        return Heroes[0];
    }

    public bool CanRandomHeroInRewards(int id) => Find(id) is { InDevelop: false };

    /// <summary>The cards that chance can bring the player now.</summary>
    public IEnumerable<HeroState> GetReceivable(HeroesStateData heroes, ERarityType rarity) =>
        heroes.States.Where(state => !state.Blocked && CanRandomHeroInRewards(state.Id) && GetConfigByHeroId(state.Id).RarityType == rarity);

    /// <summary>The player needs no more cards of it.</summary>
    public bool IsComplete(HeroState state) => state.IsComplete(level => GetLevelDataForNextLevel(level, GetConfigByHeroId(state.Id).RarityType));

    /// <summary>What leads on from this hero level; nothing at the last one.</summary>
    public UpgradeLevelData GetLevelDataForNextLevel(int currentLevel, ERarityType rarity) =>
        LevelsData.TryGetValue(rarity, out var rows) && currentLevel >= 0 && currentLevel < rows.Length ? rows[currentLevel] : default;

    internal void Initialize(IReadOnlyList<AttributeAsset> attributes, IReadOnlySet<int> released)
    {
        _byId = Heroes.ByName(static hero => hero.Id);
        var attributesByKey = attributes.ByName(static attribute => attribute.Key);
        foreach (var hero in Heroes)
            hero.Initialize(attributesByKey, released.Contains(hero.Id));
    }

    public HeroConfig? Find(int id) => _byId.GetValueOrDefault(id);
}
