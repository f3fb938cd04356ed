namespace Corvane.Battle.Components;

public struct BubbleGumCritBuff : ICritChanceBuff { public float Value { get; set; } }

public struct DnaAddCritChanceBuff : ICritChanceBuff { public float Value { get; set; } }

public struct PunkCritChanceBuff : ICritChanceBuff { public float Value { get; set; } }

public struct ShamanTalent_3_1_GiftOfFireBuff : ICritChanceBuff, IOneTimeUse { public float Value { get; set; } }

public struct BoyTalent_2_1_EyeBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddCriticalChance(Value, physical: true, elemental: true);
}

/// <summary>On a marked unit: critical hits on it do more.</summary>
public struct SheriffTalent1LabelCritMultiplyBuff : IDamageModificatorBuff
{
    public float CritMultiply { get; set; }
    public readonly bool IsNegative => true;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.CriticalAdditionalMultiplicative *= CritMultiply;
}

/// <summary>Only shown; no hit asks for it.</summary>
public struct CritDamageBuff : INeighbourBuff
{
    public float CritChanceAdditional { get; set; }
    public readonly bool IsNegative => CritChanceAdditional < 0;
}

public struct NcFranklinstoneKillBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddKillChance(Value, applyPhysical, applyElemental);
}

/// <summary>For physical towers a chance to kill, for elemental ones more damage.</summary>
public struct NcScarecrowBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyPhysical) modificator.PhysicalKillChance += Value;
        if (applyElemental) modificator.ElementalAdditive += Value;
    }
}
