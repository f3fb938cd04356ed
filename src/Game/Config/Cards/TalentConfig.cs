namespace Corvane.Config.Cards;

/// <summary>A talent: a permanent improvement of one tower, which the player can buy when the tower's card has reached a level.</summary>
public sealed class TalentConfig
{
    public required string TalentId { get; init; }

    public required int TowerId { get; init; }

    /// <summary>The card level from which the player can buy the talent.</summary>
    public required int Level { get; init; }

    /// <summary>The row of the talent in the list of the tower's talents, from 0. The player buys all talents of a row at once.</summary>
    public required int SectionIndex { get; init; }

    /// <summary>The place of the talent in its row.</summary>
    public required int OrderIndex { get; init; }

    public required string Icon { get; init; }

    /// <summary>The numbers of the talent. They are added to the tower's attributes, where its abilities and its description read them.</summary>
    public IReadOnlyList<TalentAttribute> Attributes { get; init; } = [];

    public string NameKey => $"Talents/{TalentId}_NAME";

    public string DescriptionKey => $"Talents/{TalentId}_TEXT";

    /// <summary>Whether the talent doesn't work yet. Players don't see it.</summary>
    public bool IsInDevelopment { get; internal set; }
}

/// <summary>A number of a talent, which is the same at all levels.</summary>
public sealed class TalentAttribute
{
    public required string Key { get; init; }

    public required float Value { get; init; }

    public EAttributeUnit Unit { get; init; }

    /// <summary>The attribute that the number becomes. Players don't see it among the stats.</summary>
    internal AttributeAsset Attribute => field ??= new AttributeAsset { Key = Key, Unit = Unit, IsShowStatInfo = false };
}
