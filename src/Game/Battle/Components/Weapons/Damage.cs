using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Everything that changes the damage of one hit, separately for its physical and its elemental half.</summary>
public struct DamageModificator : IComponent
{
    /// <summary>The share of the base damage that is added to it.</summary>
    public float PhysicalAdditive;
    /// <summary>The factor on the damage.</summary>
    public float PhysicalMultiplicative;

    /// <summary>Damage that is added after the factor.</summary>
    public float PhysicalHard;
    /// <summary>The armour of the target: the share of the damage that it keeps off.</summary>
    public float PhysicalArmor;
    public float PhysicalAdditiveCriticalChance;

    /// <summary>If below 0, the hit heals by this share of its damage.</summary>
    public float PhysicalHealingMultiplicative;
    public float PhysicalKillChance;
    /// <summary>Whether the chance to kill at once has come true.</summary>
    public bool PhysicalProceedKill;

    /// <summary>The handicap of the side that hits, as a factor.</summary>
    public float PhysicalCheatMultiply;

    /// <inheritdoc cref="PhysicalAdditive"/>
    public float ElementalAdditive;
    /// <inheritdoc cref="PhysicalMultiplicative"/>
    public float ElementalMultiplicative;
    /// <inheritdoc cref="PhysicalHard"/>
    public float ElementalHard;
    /// <inheritdoc cref="PhysicalArmor"/>
    public float ElementalArmor;
    public float ElementalAdditiveCriticalChance;
    /// <inheritdoc cref="PhysicalHealingMultiplicative"/>
    public float ElementalHealingMultiplicative;
    public float ElementalKillChance;
    /// <inheritdoc cref="PhysicalProceedKill"/>
    public bool ElementalProceedKill;
    /// <inheritdoc cref="PhysicalCheatMultiply"/>
    public float ElementalCheatMultiply;

    public bool IsCrit;
    /// <summary>The factor on the damage if the hit is critical.</summary>
    public float CriticalValue;
    /// <summary>A further factor on <see cref="CriticalValue"/>.</summary>
    public float CriticalAdditionalMultiplicative;

    /// <summary>How much further than usual armour can be lowered for this hit.</summary>
    public float AdditionalArmorLimitReduction;

    /// <summary>Whether the hit takes all health that is left.</summary>
    public readonly bool IsKill => PhysicalProceedKill || ElementalProceedKill;

    public readonly bool PhysicalIsHealing => PhysicalHealingMultiplicative < 0;
    public readonly bool ElementalIsHealing => ElementalHealingMultiplicative < 0;

    public void AddDamage(float share, bool physical, bool elemental)
    {
        if (physical) PhysicalAdditive += share;
        if (elemental) ElementalAdditive += share;
    }

    public void AddFactor(float factor, bool physical, bool elemental)
    {
        if (physical) PhysicalMultiplicative += factor;
        if (elemental) ElementalMultiplicative += factor;
    }

    public void AddCriticalChance(float chance, bool physical, bool elemental)
    {
        if (physical) PhysicalAdditiveCriticalChance += chance;
        if (elemental) ElementalAdditiveCriticalChance += chance;
    }

    public void AddKillChance(float chance, bool physical, bool elemental)
    {
        if (physical) PhysicalKillChance += chance;
        if (elemental) ElementalKillChance += chance;
    }

    public void AddHealing(float factor, bool physical, bool elemental)
    {
        if (physical) PhysicalHealingMultiplicative -= factor;
        if (elemental) ElementalHealingMultiplicative -= factor;
    }
}

/// <summary>Marks the entity of a hit. It runs the steps of the damage and then ends.</summary>
[Ops(Set | Filters)]
public struct NcHit : IComponent;

/// <summary>Marks a hit or a shot that misses.</summary>
[Ops(Set | Has | Filters)]
public struct NcMiss : IComponent;

/// <summary>The base damage of an ability, and of its shots and hits.</summary>
[Ops(Set | Copy | Has | Filters)]
public struct NcDamageValue : IComponent { public float PhysicalDamage, ElementalDamage; }

/// <summary>The critical chance of an ability, and what changes its critical hits.</summary>
[Ops(Copy)]
public struct CriticalDamage : IComponent
{
    public float BaseChance;
    /// <summary>The critical chance that the rule of the week adds.</summary>
    public float AccurateEyeFactionModification;
    /// <summary>A factor on the damage of critical hits, from <see cref="TelepathAbility"/>. 0 counts as 1.</summary>
    public float TelepathCritMultiplier;
    /// <summary>A factor on the damage of critical hits, from <see cref="WeaknessPowerup"/>. 0 counts as 1.</summary>
    public float WeaknessPowerUpMultiplier;
}

/// <summary>Marks a change of health by which a hit has killed a unit at once.</summary>
[Ops(Filters)]
public struct InstantKillTag : IComponent;

/// <summary>The radius within which all units are hit, in board units.</summary>
[Ops(Copy)]
public struct AOERadius : IComponent { public float Radius; }

/// <summary>A number that trees count up, such as the uses of a trap.</summary>
[Ops(Set | Has)]
public struct NcCounter : IComponent { public int Value; }

/// <summary>The two halves of a hit's damage.</summary>
public enum EDamageType
{
    Physical = 0,
    Elemental = 1,
}

/// <summary>An ability's chance to kill at once, from 0 to 1.</summary>
public struct KillChance : IComponent { public float BaseChance; }

/// <summary>The share of its damage that a chain does to the first, the second and all further targets.</summary>
public struct NcChainDamageReduce : IComponent { public float DamagePercent1stTarget, DamagePercent2ndTarget, DamagePercent3rdTarget; }

/// <summary>The shares of the starting health at which the Sniper finishes a unit: one for usual units, one for bosses.</summary>
public struct NcSniper : IComponent { public float MobsHealthValue, BossHealthValue; }

/// <summary>Marks a change of health that can be shown as one number together with others of the same unit.</summary>
public struct NcMergeRequest : IComponent;

/// <summary>Marks a change of health whose number is always shown, even right after the last one.</summary>
public struct IgnoreDamageTextTimeout : IComponent;
