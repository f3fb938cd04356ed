using System.Text.Json.Serialization;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>One hero: who it is, and how its skill grows. What the skill does stands in its file in Content.</summary>
public sealed class HeroConfig : ICardConfig
{
    private AttributeTables _attributes = null!;

    public required int TypeID { private get; init; }

    public int Id => TypeID;

    /// <summary>What developers call it. Players see the text of <see cref="NameKey"/>.</summary>
    public required string Key { get; init; }

    public string NameKey => $"Heroes/HERO_{TypeID}_NAME";

    public string AbilityNameKey => $"Heroes/HERO_{TypeID}_SKILL_NAME";

    public required ERarityType RarityType { get; init; }

    public required string PreviewSprite { get; init; }

    public bool EventReward { get; init; }

    public bool InDevelop { get; private set; }

    /// <summary>Seconds until the skill is ready again.</summary>
    [Limits(0.01)]
    public required float AbilityReloadTime { get; init; }

    /// <summary>How long a bot waits before it uses the skill.</summary>
    public required FloatRange AbilityBotDelayTime { get; init; }

    /// <summary>Value at level 1, what each level adds, and the level of the skill that brings it, if not the first.</summary>
    [Limits(-100)]
    public required IReadOnlyDictionary<string, float[]> Stats { get; init; }

    public RowValues Fixed { get; init; } = new();

    /// <summary>The attributes that the battle reads by hero level.</summary>
    [JsonIgnore]
    public IReadOnlyList<AttributeAsset> AttributesVariation { get; private set; } = [];

    /// <summary>The levels at which the skill learns something new; each has its own name and text.</summary>
    public static IReadOnlyList<int> AbilityLevels { get; } = [1, 5, 10, 15, 20];

    public string GetAbilityNameKeyByLevel(int heroLevel) => $"Heroes/HERO_{TypeID}_SKILL_NAME_{heroLevel}";

    public string GetAbilityDescriptionKeyByLevel(int heroLevel) => $"Heroes/HERO_{TypeID}_SKILL_TEXT_{heroLevel}";

    public IReadOnlyList<AttributeAsset> GetAttributesForInfo() => [.. AttributesVariation.Where(attribute => attribute.IsShowStatInfo)];

    /// <summary>What the step to a level is made of.</summary>
    /// <param name="excludeIfWereBefore">Only attributes that no earlier level has.</param>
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

    /// <summary>Heroes have neither tiers nor upgrades. Past the last level they keep its values.</summary>
    public float CalculateAttributesForKey(string key, int level, int tier = 1, int upgrades = 1) =>
        _attributes.Calculate(key, Math.Clamp(level, 1, _attributes.Levels.Count));

    internal void Initialize(IReadOnlyDictionary<string, AttributeAsset> attributes, bool isReleased)
    {
        InDevelop = !isReleased;
        AttributesVariation = [.. Stats.Keys.Select(key => attributes.Find(key, $"heroes.json: {Key}", "attributes.json"))];
        _attributes = AttributeTables.ForHero(AttributesVariation.Zip(Stats.Values).ToDictionary());
    }
}
