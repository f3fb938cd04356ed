using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>How a number reads: 0.25 is 25 % as a share. A percentage of the enemy's health is one already.</summary>
public enum EAttributeUnit
{
    Number,
    Share,
    HealthPercent,
    Seconds,
    Distance,
    Factor,
}

/// <summary>One kind of number that describes a tower or a hero. The battle knows it by its key.</summary>
public sealed class AttributeAsset
{
    public required string Key { get; init; }

    public EAttributeUnit Unit { get; init; }

    [Limits(0, 4)]
    public int Decimals { get; init; }

    /// <summary>The battle drops what is behind the point: 9.6 mana are 9.</summary>
    public bool IsTruncated { get; init; }

    /// <summary>What the player sees is the value times this.</summary>
    [Limits(0.001)]
    public float Scale { get; init; } = 1;

    /// <summary>Listed among the stats of a card.</summary>
    public bool IsShowStatInfo { get; init; } = true;

    /// <summary>Tiers and upgrades are a bonus to speed, see <see cref="TowerConfig.AdditiveCalculateAttributeForKey"/>.</summary>
    public bool CalculateAdditiveFlag { get; init; }

    /// <summary>The picture beside its value.</summary>
    public string Icon { get; init; } = "ui/upgrade";

    /// <summary>Text key of what it means, for values that need a word.</summary>
    public string? Info { get; init; }

    public string NameAttribute => $"Attrs/{Key}";
}
