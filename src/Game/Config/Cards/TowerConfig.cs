using System.Text.Json.Serialization;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>One tower: who it is, what it costs and how strong it is. What it does stands in its file in Content.</summary>
public sealed class TowerConfig : ICardConfig
{
    private AttributeTables _attributes = null!;

    public required int TypeID { private get; init; }

    public int Id => TypeID;

    /// <summary>What developers call it. Players see the text of <see cref="NameKey"/>.</summary>
    public required string Key { get; init; }

    public string NameKey => $"Chars/TOWER_{TypeID}_NAME";

    public string ShortDescriptionKey => $"Chars/TOWER_{TypeID}_SHORT";

    public string DescriptionKey => $"Chars/TOWER_{TypeID}_LONG";

    public string? SkillDescriptionKey => HaveSkill ? $"Chars/TOWER_{TypeID}_SKILL" : null;

    public required ERarityType RarityType { get; init; }

    public required EFactionType FactionType { get; init; }

    public required ETowerClassType TowerClassesType { get; init; }

    /// <summary>Text key of the kind of damage it does.</summary>
    public required string DamageTypeAttribute { get; init; }

    /// <summary>Text key of whom it attacks.</summary>
    public required string TargetTypeAttribute { get; init; }

    /// <summary>The card's picture.</summary>
    public required string TowerUpgradeSprite { get; init; }

    public bool EventReward { get; init; }

    /// <summary>Its button in battle fires the skill instead of selling upgrades.</summary>
    public bool HaveSkill => Skill is not null;

    public TowerSkill? Skill { get; init; }

    /// <summary>The attributes as the table gives them; read them through <see cref="CalculateAttributesForKey"/>.</summary>
    public required IReadOnlyDictionary<string, StatEntry> Stats { get; init; }

    public RowValues Fixed { get; init; } = new();

    /// <summary>
    /// How its phases look on the board, where each that is not named looks like its number: 0 is asleep, 1 plain, 2 lit, 3 in flames, 4
    /// charged.
    /// </summary>
    public int[] PhaseLooks { get; init; } = [];

    public bool InDevelop { get; private set; }

    /// <summary>The attributes that the battle writes into the tower's abilities.</summary>
    [JsonIgnore]
    public IReadOnlyList<AttributeAsset> AttributesVariation { get; private set; } = [];

    /// <summary>The first of its classes: the one that it is called by.</summary>
    public ETowerClassType GetFirstClass() => Enum.GetValues<ETowerClassType>().First(type => IsHasAnyClassesType(type));

    public bool IsHasAnyClassesType(ETowerClassType classes) => (classes & TowerClassesType) != 0;

    public IReadOnlyList<AttributeAsset> GetAttributesForInfo() => [.. AttributesVariation.Where(attribute => attribute.IsShowStatInfo)];

    public float CalculateAttributesForKey(string key, int level, int tier = 1, int upgrades = 1) =>
        _attributes.Calculate(key, level, tier, upgrades);

    /// <summary>The steps by themselves: level, tier and upgrade.</summary>
    public (float ByLevel, float ByTier, float ByUpgrade) GetAttributeValuesForKey(string key, int level, int tier, int upgrades) =>
        _attributes.CalculateSeparately(key, level, tier, upgrades);

    /// <summary>For times between attacks: the level gives the seconds, tier and upgrade give a bonus to speed.</summary>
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

public readonly record struct TowerSkill(float Cooldown, float ActiveTime);
