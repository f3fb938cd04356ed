using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>
/// The unit in which the player reads an attribute. As a <see cref="Share"/>, 0.25 is 25 %; a <see cref="HealthPercent"/> of 25 is 25 % of
/// the enemy's health.
/// </summary>
public enum EAttributeUnit
{
    Number,
    Share,
    HealthPercent,
    Seconds,
    Distance,
    Factor,
}

/// <summary>A kind of number that describes towers and heroes, such as their damage, and how the player reads it.</summary>
public sealed class AttributeAsset
{
    /// <summary>The id of the attribute, by which the tables of cards and the battle refer to it.</summary>
    public required string Key { get; init; }

    public EAttributeUnit Unit { get; init; }

    [Limits(0, 4)]
    public int Decimals { get; init; }

    /// <summary>Whether decimals are cut off before the player sees the value, because the battle does so, too: 9.6 mana are 9.</summary>
    public bool IsTruncated { get; init; }

    /// <summary>
    /// The factor by which a value is multiplied before the player sees it. It is -1 if the name of the attribute already tells that something
    /// becomes less.
    /// </summary>
    [Limits(-1)]
    public float Scale { get; init; } = 1;

    /// <summary>Whether the attribute is in the list of stats that the player sees of a card.</summary>
    public bool IsShowStatInfo { get; init; } = true;

    /// <summary>
    /// Whether the attribute is a time that tiers and upgrades make shorter, see
    /// <see cref="TowerConfig.AdditiveCalculateAttributeForKey"/>.
    /// </summary>
    public bool CalculateAdditiveFlag { get; init; }

    /// <summary>The name of the picture beside the value.</summary>
    public string Icon { get; init; } = "ui/upgrade";

    /// <summary>The text key of an explanation that the player can open. Null if there is none.</summary>
    public string? Info { get; init; }

    /// <summary>The text key of the attribute's name.</summary>
    public string NameAttribute => $"Attrs/{Key}";
}
