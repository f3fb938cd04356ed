namespace Corvane.Battle.Components;

/// <summary>More critical hits of a tower inside a bubble of Juliet.</summary>
public struct BubbleGumCritBuff : ICritChanceBuff { public float Value { get; set; } }

/// <summary>More critical hits, from the laboratory.</summary>
public struct DnaAddCritChanceBuff : ICritChanceBuff { public float Value { get; set; } }

/// <summary>More critical hits of a Punk, for each surrounded Punk next to him.</summary>
public struct PunkCritChanceBuff : ICritChanceBuff { public float Value { get; set; } }

/// <summary>Makes the next hit critical, from the Shaman's spirit of fire.</summary>
public struct ShamanTalent_3_1_GiftOfFireBuff : ICritChanceBuff, IOneTimeUse { public float Value { get; set; } }

public struct BoyTalent_2_1_EyeBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddCriticalChance(Value, physical: true, elemental: true);
}

/// <summary>On a unit that the Sheriff has marked: critical hits do more damage to it.</summary>
public struct SheriffTalent1LabelCritMultiplyBuff : IDamageModificatorBuff
{
    public float CritMultiply { get; set; }
    public readonly bool IsNegative => true;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.CriticalAdditionalMultiplicative *= CritMultiply;
}

/// <summary>More critical hits, lent by a neighbour with <see cref="NeighborsPlusAbility"/>. So far no hit uses it.</summary>
public struct CritDamageBuff : INeighbourBuff
{
    public float CritChanceAdditional { get; set; }
    public readonly bool IsNegative => CritChanceAdditional < 0;
}

/// <summary>A chance to kill at once, from the hero Franklinstone.</summary>
public struct NcFranklinstoneKillBuff : IDamageModificatorBuff
{
    public float Value { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddKillChance(Value, applyPhysical, applyElemental);
}

/// <summary>From a neighbouring Scarecrow: physical hits get a chance to kill at once, and elemental damage is raised a little.</summary>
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
