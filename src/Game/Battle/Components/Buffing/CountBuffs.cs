namespace Corvane.Battle.Components;

/// <summary>
/// Charges from an Artificial Intelligence, all blue or all red. Each changes the physical damage by a share, and a full set of blue ones
/// gives a chance to kill at once.
/// </summary>
public struct NcAiBuff : ICountBuff, IDamageModificatorBuff
{
    public float Value { get; set; }
    public float CritChanceBuffValue { get; set; }
    public int Count { get; set; }
    public int AIMaxCharges { get; set; }
    public readonly bool IsNegative => Value < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyPhysical) modificator.PhysicalAdditive += Value * Count;
        if (Count >= AIMaxCharges) modificator.AddKillChance(CritChanceBuffValue, applyPhysical, applyElemental);
    }
}

/// <summary>More damage for each gust of a neighbouring Blizzard.</summary>
public struct BlizzardTalent_2_2_CoolingBuff : ICountBuff, IDamageModificatorBuff
{
    public float AddDamagePerEach { get; set; }
    public float AddCritChance { get; set; }
    public int Count { get; set; }
    public readonly bool IsNegative => AddDamagePerEach < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        modificator.AddDamage(AddDamagePerEach * Count, applyPhysical, applyElemental);
        modificator.AddCriticalChance(AddCritChance, applyPhysical, applyElemental);
    }
}

/// <summary>More damage of a Lecanthrop for each unit that it has killed.</summary>
public struct LecanTalent_2_2_WellfedBuff : ICountBuff, IDamageModificatorBuff
{
    public float AddPerEach { get; set; }
    public float AddCritChance { get; set; }
    public int Count { get; set; }
    public readonly bool IsNegative => AddPerEach * Count < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        modificator.AddDamage(AddPerEach * Count, applyPhysical, applyElemental);
        modificator.AddCriticalChance(AddCritChance, applyPhysical, applyElemental);
    }
}

/// <summary>More elemental damage for each song of a nearby Singer.</summary>
public struct SingerBuff : ICountBuff, IDamageModificatorBuff
{
    public int Count { get; set; }
    public float AddDamagePerCharge { get; set; }
    public readonly bool IsNegative => Count < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyElemental) modificator.ElementalAdditive += AddDamagePerCharge * Count;
    }
}

/// <summary>More damage of an overloaded Psyho for each member of his group.</summary>
public struct PsyhoTalent_1_1_OverloadBuff : IDamageModificatorBuff
{
    public float AddDamagePerEach { get; set; }
    public int CountInGroup { get; set; }
    public readonly bool IsNegative => AddDamagePerEach < 0;

    public readonly void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddDamage(AddDamagePerEach * CountInGroup, applyPhysical, applyElemental);
}
