namespace Corvane.Config.Cards;

/// <summary>A lasting extra for one tower, bought when its card has reached the level.</summary>
public sealed class TalentConfig
{
    public required string TalentId { get; init; }

    public required int TowerId { get; init; }

    /// <summary>The card level from which it can be bought.</summary>
    public required int Level { get; init; }

    /// <summary>Its row in the tower's talents, from 0. Rows are bought as a whole.</summary>
    public required int SectionIndex { get; init; }

    public required int OrderIndex { get; init; }

    public required string Icon { get; init; }

    /// <summary>Numbers of its text and its trees; they belong to the tower's attributes.</summary>
    public IReadOnlyList<TalentAttribute> Attributes { get; init; } = [];

    public string NameKey => $"Talents/{TalentId}_NAME";

    public string DescriptionKey => $"Talents/{TalentId}_TEXT";

    public bool IsInDevelopment { get; internal set; }
}

public sealed class TalentAttribute
{
    public required string Key { get; init; }

    public required float Value { get; init; }

    public EAttributeUnit Unit { get; init; }

    internal AttributeAsset Attribute => field ??= new AttributeAsset { Key = Key, Unit = Unit, IsShowStatInfo = false };
}
