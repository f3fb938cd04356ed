using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>All that buffs change about one hit, for its physical and its elemental half.</summary>
public struct DamageModificator : IComponent
{
    /// <summary>A share of the base damage that is added to it.</summary>
    public float PhysicalAdditive;
    public float PhysicalMultiplicative;

    /// <summary>Damage that is added after the factor.</summary>
    public float PhysicalHard;
    public float PhysicalArmor;
    public float PhysicalAdditiveCriticalChance;

    /// <summary>Below 0 the hit heals.</summary>
    public float PhysicalHealingMultiplicative;
    public float PhysicalKillChance;
    public bool PhysicalProceedKill;

    /// <summary>The handicap of the side.</summary>
    public float PhysicalCheatMultiply;

    public float ElementalAdditive;
    public float ElementalMultiplicative;
    public float ElementalHard;
    public float ElementalArmor;
    public float ElementalAdditiveCriticalChance;
    public float ElementalHealingMultiplicative;
    public float ElementalKillChance;
    public bool ElementalProceedKill;
    public float ElementalCheatMultiply;

    public bool IsCrit;
    public float CriticalValue;
    public float CriticalAdditionalMultiplicative;

    /// <summary>How much further than usual armour can fall.</summary>
    public float AdditionalArmorLimitReduction;

    /// <summary>The hit takes all health that is left.</summary>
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

/// <summary>A hit on its way through the damage tree.</summary>
[Ops(Set | Filters)]
public struct NcHit : IComponent;

[Ops(Set | Has | Filters)]
public struct NcMiss : IComponent;

[Ops(Set | Copy | Has | Filters)]
public struct NcDamageValue : IComponent { public float PhysicalDamage, ElementalDamage; }

[Ops(Copy)]
public struct CriticalDamage : IComponent
{
    public float BaseChance;
    public float AccurateEyeFactionModification;
    public float TelepathCritMultiplier;
    public float WeaknessPowerUpMultiplier;
}

[Ops(Filters)]
public struct InstantKillTag : IComponent;

[Ops(Copy)]
public struct AOERadius : IComponent { public float Radius; }

[Ops(Set | Has)]
public struct NcCounter : IComponent { public int Value; }

/// <summary>Which half of a hit a step changes.</summary>
public enum EDamageType
{
    Physical = 0,
    Elemental = 1,
}

/// <summary>An ability's chance to kill at once, from 0 to 1.</summary>
public struct KillChance : IComponent { public float BaseChance; }

/// <summary>The share of its damage that a chain does to the first, the second and all further targets.</summary>
public struct NcChainDamageReduce : IComponent { public float DamagePercent1stTarget, DamagePercent2ndTarget, DamagePercent3rdTarget; }

/// <summary>The shares of the starting health at which the Sniper finishes a unit, or a boss.</summary>
public struct NcSniper : IComponent { public float MobsHealthValue, BossHealthValue; }

/// <summary>On a change of health: its number may be shown together with others of the same target.</summary>
public struct NcMergeRequest : IComponent;

/// <summary>On a change of health: its number is shown however soon after the last one.</summary>
public struct IgnoreDamageTextTimeout : IComponent;
