using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

public struct BubbleGumDamageBuff : IAddDamageBuff { public float Value { get; set; } }

public struct CoachTalent_1_2_EnergyBarBuff : IAddDamageBuff { public float Value { get; set; } }

public struct CopTalent_2_2_GasBuff : IAddDamageBuff { public float Value { get; set; } }

public struct NcAiTalentBuff : IAddDamageBuff { public float Value { get; set; } }

public struct SupportBoxDamageBuff : IAddDamageBuff, IValueBuff { public float Value { get; set; } }

public struct NcLadyDamageBuff : IAddDamageBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 1;
}

public struct NcAddDamageBuff : IAddDamageBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
    public readonly bool IsNegative => false;
}

public struct GeneralTalent_1_1_AddDamageBuff : IAddDamageBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
}

public struct NcMinerBuff : IAddDamageBuff, IBuffWithTimer
{
    public float Value { get; set; }
    public float Timer { get; set; }
}

public struct NcCosplayerDamageBuff : IAddDamageBuff, IBuffWithTimer
{
    public float Timer { get; set; }
    public float Value { get; set; }
}

[Ops(Set | Has)]
public struct NcPredictorBuff : IAddDamageBuff
{
    public float Value { get; set; }
    public float Chance { get; set; }
}

public struct DnaMoreDamageBuff : IMultiplyDamageBuff { public float Value { get; set; } }

public struct DnaMoreDamageAfterKillBuff : IMultiplyDamageBuff, IOneTimeUse { public float Value { get; set; } }

public struct GeniusMineDamageBuff : IMultiplyDamageBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 1;
}

public struct ThiefTalent_2_2_FreeHandsBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyPhysical) modificator.PhysicalAdditive += Value;
    }
}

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

/// <summary>Raises both kinds of damage, but only of hits that do elemental damage.</summary>
public struct CopTalent_1_1_SwatBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyElemental) modificator.AddDamage(Value, physical: true, elemental: true);
    }
}

public struct ShamanTalent_4_1_WisdomOfSpiritsBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.ElementalAdditive += Value;
}

/// <summary>The flag on the path says how much: more, the nearer the first enemy is to it.</summary>
public struct BoyTalent_1_1_LittleDefenderBuff : IDamageModificatorBuff
{
    public Entity FlagEntity { get; set; }

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (FlagEntity.IsValid() && FlagEntity.Has<FloatData>())
            modificator.AddDamage(FlagEntity.Get<FloatData>().Data, physical: true, elemental: true);
    }
}

/// <summary>A flat gain, raised by a share of itself for each charge.</summary>
[Ops(Has | Filters)]
public struct PowerStoneBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public int TalentChargeCount { get; set; }
    public float TalentBuffPerCharge { get; set; }
    public readonly float SumValue => Value + TalentBuffPerCharge * (Value * TalentChargeCount);
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyPhysical) modificator.PhysicalHard += SumValue;
    }
}

/// <summary>By the formation of the Priests: across, in a cross, and along, which speeds up the attack.</summary>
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

/// <summary>What the tower hits is healed by a share of the damage.</summary>
public struct ZombieVirusDebuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value >= 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddHealing(Value, applyPhysical, applyElemental);
}
