using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>More damage of a tower inside a bubble of Juliet.</summary>
public struct BubbleGumDamageBuff : IAddDamageBuff { public float Value { get; set; } }

/// <summary>More damage of a coached tower, for each Energy Bar that it has got.</summary>
public struct CoachTalent_1_2_EnergyBarBuff : IAddDamageBuff { public float Value { get; set; } }

/// <summary>On a unit in the Cop's tear gas: it takes more damage.</summary>
public struct CopTalent_2_2_GasBuff : IAddDamageBuff { public float Value { get; set; } }

public struct NcAiTalentBuff : IAddDamageBuff { public float Value { get; set; } }

/// <summary>More damage of a tower on a place with a box of the Pilot.</summary>
public struct SupportBoxDamageBuff : IAddDamageBuff, IValueBuff { public float Value { get; set; } }

/// <summary>More damage after a merge with the Lady.</summary>
public struct NcLadyDamageBuff : IAddDamageBuff { public float Value { get; set; } }

/// <summary>More damage for some seconds, as some towers get for their kills.</summary>
public struct NcAddDamageBuff : IAddDamageBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
    public readonly bool IsNegative => false;
}

/// <summary>More damage for some seconds, after a change of places with the General.</summary>
public struct GeneralTalent_1_1_AddDamageBuff : IAddDamageBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
}

/// <summary>More damage for some seconds, from a golden pill of the Doctor.</summary>
public struct NcMinerBuff : IAddDamageBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
}

/// <summary>On a tower that Cosplayers of the other side imitate: their skill changes its damage for some seconds.</summary>
public struct NcCosplayerDamageBuff : IAddDamageBuff, IBuffWithTimer
{
    public float Timer { get; set; }
    public float Value { get; set; }
}

/// <summary>More damage from a partner's Predictor, in co-op.</summary>
[Ops(Set | Has)]
public struct NcPredictorBuff : IAddDamageBuff
{
    public float Value { get; set; }
    public float Chance { get; set; }
}

/// <summary>More damage, from the laboratory.</summary>
public struct DnaMoreDamageBuff : IMultiplyDamageBuff { public float Value { get; set; } }

/// <summary>More damage of the next hit after a kill, from the laboratory.</summary>
public struct DnaMoreDamageAfterKillBuff : IMultiplyDamageBuff, IOneTimeUse { public float Value { get; set; } }

/// <summary>More damage while a mine of the Genius lies on the road.</summary>
public struct GeniusMineDamageBuff : IMultiplyDamageBuff { public float Value { get; set; } }

/// <summary>More physical damage of a Thief whose last theft brought little.</summary>
public struct ThiefTalent_2_2_FreeHandsBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyPhysical) modificator.PhysicalAdditive += Value;
    }
}

/// <summary>More physical damage for some seconds, from the Shaman's spirit of fire.</summary>
public struct NcShamanFireBuff : IDamageModificatorBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyPhysical) modificator.PhysicalAdditive += Value;
    }
}

/// <summary>More physical damage of all Punks for some seconds, after one in a corner was sacrificed by their skill.</summary>
public struct PunkSacrificeDamageBuff : IDamageModificatorBuff, IBuffWithTimer
{
    public float Timer { get; set; }
    public float AdditiveDamageValue { get; set; }
    public readonly bool IsNegative => AdditiveDamageValue < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyPhysical) modificator.PhysicalAdditive += AdditiveDamageValue;
    }
}

/// <summary>More damage of a Cop, both physical and elemental, for each pair of Cops.</summary>
public struct CopTalent_1_1_SwatBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyElemental) modificator.AddDamage(Value, physical: true, elemental: true);
    }
}

/// <summary>More elemental damage for each spirit that a Shaman has called.</summary>
public struct ShamanTalent_4_1_WisdomOfSpiritsBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.ElementalAdditive += Value;
}

/// <summary>
/// More damage from the Boy's flag. The <see cref="FloatData"/> of the flag says how much: the nearer the first unit is to it, the more.
/// </summary>
public struct BoyTalent_1_1_LittleDefenderBuff : IDamageModificatorBuff
{
    public Entity FlagEntity { get; set; }

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (FlagEntity.IsValid() && FlagEntity.Has<FloatData>())
            modificator.AddDamage(FlagEntity.Get<FloatData>().Data, physical: true, elemental: true);
    }
}

/// <summary>Damage that a Power Stone adds to each hit of its neighbours. Each charge raises it by a share.</summary>
[Ops(Has | Filters)]
public struct PowerStoneBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public int TalentChargeCount { get; set; }
    public float TalentBuffPerCharge { get; set; }
    /// <summary>The added damage with all charges.</summary>
    public readonly float SumValue => Value + TalentBuffPerCharge * (Value * TalentChargeCount);
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyPhysical) modificator.PhysicalHard += SumValue;
    }
}

/// <summary>
/// Bonuses of a Priest: more damage in a full row, faster attacks in a full column, even more damage where both cross, and more
/// damage while the skill is active.
/// </summary>
public struct PriestBuff : IDamageModificatorBuff, IAttackTimeModificator
{
    public float VerticalBuff { get; set; }
    public float HorizontalBuff { get; set; }
    public float CrossBuff { get; set; }
    public float SkillBuff { get; set; }

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (!applyPhysical) return;
        modificator.PhysicalAdditive += HorizontalBuff + CrossBuff;
        modificator.PhysicalMultiplicative += SkillBuff;
    }

    public readonly void Apply(ref AttackTimeModificator modificator) => modificator.Additive += Math.Max(VerticalBuff, 0);
}

/// <summary>On a tower that a virus has hit: its hits heal units by a share of the damage.</summary>
public struct ZombieVirusDebuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value >= 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddHealing(Value, applyPhysical, applyElemental);
}
