using System.Text.Json.Serialization;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>
/// One tower: its name, rarity and classes, and the numbers of its abilities. What the abilities do is written in the tower's file in
/// <c>Content</c>.
/// </summary>
public sealed class TowerConfig : ICardConfig
{
    private AttributeTables _attributes = null!;

    public required int TypeID { private get; init; }

    public int Id => TypeID;

    /// <summary>The name that developers use. Players read the text of <see cref="NameKey"/>.</summary>
    public required string Key { get; init; }

    public string NameKey => $"Chars/TOWER_{TypeID}_NAME";

    public string ShortDescriptionKey => $"Chars/TOWER_{TypeID}_SHORT";

    public string DescriptionKey => $"Chars/TOWER_{TypeID}_LONG";

    public string? SkillDescriptionKey => HaveSkill ? $"Chars/TOWER_{TypeID}_SKILL" : null;

    public required ERarityType RarityType { get; init; }

    public required EFactionType FactionType { get; init; }

    public required ETowerClassType TowerClassesType { get; init; }

    /// <summary>The text key of the kind of damage that the tower does.</summary>
    public required string DamageTypeAttribute { get; init; }

    /// <summary>The text key of which enemies the tower attacks.</summary>
    public required string TargetTypeAttribute { get; init; }

    /// <summary>The name of the tower's picture.</summary>
    public required string TowerUpgradeSprite { get; init; }

    public bool EventReward { get; init; }

    /// <summary>Whether the tower's button in battle fires a skill. The buttons of all other towers sell upgrades.</summary>
    public bool HaveSkill => Skill is not null;

    /// <summary>The times of the skill that the player fires by the tower's button. Null if it has none.</summary>
    public TowerSkill? Skill { get; init; }

    /// <summary>How the tower's attributes grow. <see cref="CalculateAttributesForKey"/> returns their values.</summary>
    public required IReadOnlyDictionary<string, StatEntry> Stats { get; init; }

    /// <summary>Numbers of the tower's abilities that never change.</summary>
    public RowValues Fixed { get; init; } = new();

    /// <summary>
    /// How the tower looks in each of its phases, from phase 1 on: 0 is asleep, 1 plain, 2 lit, 3 in flames and 4 charged. A phase without
    /// an entry has the look of its own number.
    /// </summary>
    public int[] PhaseLooks { get; init; } = [];

    public bool InDevelop { get; private set; }

    /// <summary>The tower's attributes, whose values depend on its level, tier and upgrades.</summary>
    [JsonIgnore]
    public IReadOnlyList<AttributeAsset> AttributesVariation { get; private set; } = [];

    /// <summary>Returns the class that the player reads. If the tower belongs to several, it is the first of them.</summary>
    public ETowerClassType GetFirstClass() => Enum.GetValues<ETowerClassType>().First(type => IsHasAnyClassesType(type));

    public bool IsHasAnyClassesType(ETowerClassType classes) => (classes & TowerClassesType) != 0;

    public IReadOnlyList<AttributeAsset> GetAttributesForInfo() => [.. AttributesVariation.Where(attribute => attribute.IsShowStatInfo)];

    public float CalculateAttributesForKey(string key, int level, int tier = 1, int upgrades = 1) =>
        _attributes.Calculate(key, level, tier, upgrades);

    /// <summary>Returns what the card's level, the tier and the upgrades give an attribute, each by itself.</summary>
    public (float ByLevel, float ByTier, float ByUpgrade) GetAttributeValuesForKey(string key, int level, int tier, int upgrades) =>
        _attributes.CalculateSeparately(key, level, tier, upgrades);

    /// <summary>
    /// Returns the value of an attribute that is a time between attacks. The level gives the seconds, which are then divided by 1 plus the
    /// bonuses of tier and upgrades.
    /// </summary>
    public float AdditiveCalculateAttributeForKey(string key, int level, int tier, int upgrades)
    {
        var (byLevel, byTier, byUpgrade) = _attributes.CalculateSeparately(key, level, tier, upgrades);
        return byLevel / (byTier + byUpgrade + 1);
    }

    internal void Initialize(IReadOnlyDictionary<string, AttributeAsset> attributes, IEnumerable<TalentConfig> talents, bool isReleased)
    {
        InDevelop = !isReleased;
        AttributesVariation = [.. Stats.Keys.Select(key => attributes.Find(key, $"towers.json: {Key}", "attributes.json"))];
        _attributes = AttributeTables.ForTower(
            AttributesVariation.Zip(Stats.Values)
                .Concat(talents.SelectMany(talent => talent.Attributes).Select(value => (value.Attribute, new StatEntry(StatEntry.Constant, value.Value))))
                .ToDictionary(),
            HaveSkill);
    }
}

/// <summary>The times of a tower's skill, in seconds: until it can be fired again, and for how long it works.</summary>
public readonly record struct TowerSkill(float Cooldown, float ActiveTime);
