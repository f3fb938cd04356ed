using System.Text.Json.Serialization;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>One hero: its name, rarity, and the numbers of its skill. What the skill does is written in the hero's file in <c>Content</c>.</summary>
public sealed class HeroConfig : ICardConfig
{
    private AttributeTables _attributes = null!;

    public required int TypeID { private get; init; }

    public int Id => TypeID;

    /// <summary>The name that developers use. Players read the text of <see cref="NameKey"/>.</summary>
    public required string Key { get; init; }

    public string NameKey => $"Heroes/HERO_{TypeID}_NAME";

    public string AbilityNameKey => $"Heroes/HERO_{TypeID}_SKILL_NAME";

    public required ERarityType RarityType { get; init; }

    public required string PreviewSprite { get; init; }

    public bool EventReward { get; init; }

    public bool InDevelop { get; private set; }

    /// <summary>How many seconds it takes until the skill can be used again.</summary>
    [Limits(0.01)]
    public required float AbilityReloadTime { get; init; }

    /// <summary>How many seconds a bot waits before it uses the skill.</summary>
    public required FloatRange AbilityBotDelayTime { get; init; }

    /// <summary>For each attribute its value at level 1, what each level adds, and the first level that has the attribute, if not 1.</summary>
    [Limits(-100)]
    public required IReadOnlyDictionary<string, float[]> Stats { get; init; }

    /// <summary>Numbers of the skill that don't change with the level.</summary>
    public RowValues Fixed { get; init; } = new();

    /// <summary>The hero's attributes, whose values depend on its level.</summary>
    [JsonIgnore]
    public IReadOnlyList<AttributeAsset> AttributesVariation { get; private set; } = [];

    /// <summary>The levels at which a hero's skill gets a new effect. Each effect has its own name and description.</summary>
    public static IReadOnlyList<int> AbilityLevels { get; } = [1, 5, 10, 15, 20];

    public string GetAbilityNameKeyByLevel(int heroLevel) => $"Heroes/HERO_{TypeID}_SKILL_NAME_{heroLevel}";

    public string GetAbilityDescriptionKeyByLevel(int heroLevel) => $"Heroes/HERO_{TypeID}_SKILL_TEXT_{heroLevel}";

    public IReadOnlyList<AttributeAsset> GetAttributesForInfo() => [.. AttributesVariation.Where(attribute => attribute.IsShowStatInfo)];

    /// <summary>Returns the attributes at a level of the hero, with their values.</summary>
    /// <param name="excludeIfWereBefore">Whether to return only the attributes that no earlier level has.</param>
    /// <param name="excludeWithoutShowStatInfo">Whether to return only the attributes that the player sees among the stats.</param>
    public IReadOnlyList<AttributeModifier> GetAttributesByLevel(int level, bool excludeIfWereBefore, bool excludeWithoutShowStatInfo)
    {
        if (level < 1 || level > _attributes.Levels.Count) return [];
        var before = excludeIfWereBefore ? _attributes.Levels.Take(level - 1).SelectMany(list => list).Select(modifier => modifier.Attribute).ToHashSet() : [];
        return
        [
            .. _attributes.Levels[level - 1].Where(modifier =>
                !before.Contains(modifier.Attribute) && (modifier.Attribute.IsShowStatInfo || !excludeWithoutShowStatInfo)),
        ];
    }

    /// <summary>
    /// Returns the value of an attribute. Above the last level, it stays the same. Tiers and upgrades are ignored, as heroes have none.
    /// </summary>
    public float CalculateAttributesForKey(string key, int level, int tier = 1, int upgrades = 1) =>
        _attributes.Calculate(key, Math.Clamp(level, 1, _attributes.Levels.Count));

    internal void Initialize(IReadOnlyDictionary<string, AttributeAsset> attributes, bool isReleased)
    {
        InDevelop = !isReleased;
        AttributesVariation = [.. Stats.Keys.Select(key => attributes.Find(key, $"heroes.json: {Key}", "attributes.json"))];
        _attributes = AttributeTables.ForHero(AttributesVariation.Zip(Stats.Values).ToDictionary());
    }
}
