using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>How an attribute of a tower grows, as the table of towers writes it.</summary>
/// <param name="Growth">One of the letters below, such as <see cref="Damage"/>.</param>
/// <param name="Value">The value at level 1.</param>
public readonly record struct StatEntry(
    char Growth, [Limits(-100)] float Value, [Limits(-100)] float PerLevel = 0, [Limits(-100)] float PerTier = 0, [Limits(-100)] float PerUpgrade = 0)
{
    /// <summary>The letter for damage: each level, tier and upgrade multiplies the value, by factors that all towers share.</summary>
    public const char Damage = 'D';

    /// <summary>
    /// The letter for the seconds between attacks: each tier and upgrade makes the tower faster, by shares that all towers have in common.
    /// </summary>
    public const char Interval = 'I';

    /// <summary>The letter for values to which each level, tier and upgrade adds a number.</summary>
    public const char Additive = 'A';

    /// <summary>
    /// The letter for gains of mana: upgrades multiply the value as they do with damage, and tiers a little less. Levels only add to it, because
    /// prices in battle don't grow with levels.
    /// </summary>
    public const char Mana = 'M';

    /// <summary>The letter for values that always stay the same.</summary>
    public const char Constant = 'K';

    private const float DamagePerLevel = 1.1f;

    /// <summary>
    /// More than two, so that a merged tower is clearly better than the two that it was made of. Otherwise, players who never merge would win as often.
    /// </summary>
    private const float DamagePerTier = 2.3f;

    /// <summary>The factor for towers with a skill button. It is higher because they can't be upgraded in battle.</summary>
    private const float DamagePerTierWithSkill = 2.5f;

    private const float ManaPerTier = 1.9f;

    private const float SpeedPerTier = 0.12f;
    private const float SpeedPerUpgrade = 0.08f;

    private static readonly float[] DamageByUpgrade = [1, 1.3f, 1.65f, 2.1f, 2.6f];

    /// <summary>Returns how the card's level changes the attribute.</summary>
    public (EAttributeModifier Operator, float Multiplier) AtLevel(int level) => (EAttributeModifier.Add, Growth switch
    {
        Damage => Value * MathF.Pow(DamagePerLevel, level - 1),
        Additive or Mana => Value + PerLevel * (level - 1),
        _ => Value,
    });

    /// <summary>Returns how the tier changes the attribute. Null if it doesn't.</summary>
    public (EAttributeModifier Operator, float Multiplier)? AtTier(int tier, bool haveSkill) => Growth switch
    {
        Damage => (EAttributeModifier.Multiply, MathF.Pow(haveSkill ? DamagePerTierWithSkill : DamagePerTier, tier - 1)),
        Mana => (EAttributeModifier.Multiply, MathF.Pow(ManaPerTier, tier - 1)),
        Interval => (EAttributeModifier.Add, SpeedPerTier * (tier - 1)),
        Additive => (EAttributeModifier.Add, PerTier * (tier - 1)),
        _ => null,
    };

    /// <summary>Returns how upgrades in battle change the attribute. Null if they don't.</summary>
    public (EAttributeModifier Operator, float Multiplier)? AtUpgrade(int upgrade) => Growth switch
    {
        Damage or Mana => (EAttributeModifier.Multiply, DamageByUpgrade[upgrade - 1]),
        Interval => (EAttributeModifier.Add, SpeedPerUpgrade * (upgrade - 1)),
        Additive => (EAttributeModifier.Add, PerUpgrade * (upgrade - 1)),
        _ => null,
    };
}
