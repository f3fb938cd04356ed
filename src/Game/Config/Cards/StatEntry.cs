using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>The short form in which the table of towers describes an attribute: a letter, then its numbers.</summary>
public readonly record struct StatEntry(
    char Growth, [Limits(-100)] float Value, [Limits(-100)] float PerLevel = 0, [Limits(-100)] float PerTier = 0, [Limits(-100)] float PerUpgrade = 0)
{
    /// <summary>Grows like damage: each level, tier and upgrade multiplies it.</summary>
    public const char Damage = 'D';

    /// <summary>Seconds between attacks: tiers and upgrades are a bonus to speed.</summary>
    public const char Interval = 'I';

    /// <summary>Grows by fixed steps.</summary>
    public const char Additive = 'A';

    /// <summary>Mana grows like damage by tiers and upgrades. Prices don't grow with levels, so that these are only small steps.</summary>
    public const char Mana = 'M';

    public const char Constant = 'K';

    private const float DamagePerLevel = 1.1f;
    private const float DamagePerTier = 1.9f;

    /// <summary>Towers with a skill button have no upgrades and make up for it by their tiers.</summary>
    private const float DamagePerTierWithSkill = 2.05f;

    private const float SpeedPerTier = 0.12f;
    private const float SpeedPerUpgrade = 0.08f;

    private static readonly float[] DamageByUpgrade = [1, 1.3f, 1.65f, 2.1f, 2.6f];

    public (EAttributeModifier Operator, float Multiplier) AtLevel(int level) => (EAttributeModifier.Add, Growth switch
    {
        Damage => Value * MathF.Pow(DamagePerLevel, level - 1),
        Additive or Mana => Value + PerLevel * (level - 1),
        _ => Value,
    });

    public (EAttributeModifier Operator, float Multiplier)? AtTier(int tier, bool haveSkill) => Growth switch
    {
        Damage or Mana => (EAttributeModifier.Multiply, MathF.Pow(haveSkill ? DamagePerTierWithSkill : DamagePerTier, tier - 1)),
        Interval => (EAttributeModifier.Add, SpeedPerTier * (tier - 1)),
        Additive => (EAttributeModifier.Add, PerTier * (tier - 1)),
        _ => null,
    };

    public (EAttributeModifier Operator, float Multiplier)? AtUpgrade(int upgrade) => Growth switch
    {
        Damage or Mana => (EAttributeModifier.Multiply, DamageByUpgrade[upgrade - 1]),
        Interval => (EAttributeModifier.Add, SpeedPerUpgrade * (upgrade - 1)),
        Additive => (EAttributeModifier.Add, PerUpgrade * (upgrade - 1)),
        _ => null,
    };
}
