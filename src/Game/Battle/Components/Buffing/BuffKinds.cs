namespace Corvane.Battle.Components;

/// <summary>More damage, by a share of the base damage. Most buffs are of this kind.</summary>
public interface IAddDamageBuff : IDamageModificatorBuff
{
    float Value { get; }
    bool IBuff.IsNegative => Value < 0;

    void IDamageModificatorBuff.Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddDamage(Value, applyPhysical, applyElemental);
}

/// <summary>A greater factor on the damage.</summary>
public interface IMultiplyDamageBuff : IDamageModificatorBuff
{
    float Value { get; }
    bool IBuff.IsNegative => Value < 0;

    void IDamageModificatorBuff.Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddFactor(Value, applyPhysical, applyElemental);
}

public interface ICritChanceBuff : IDamageModificatorBuff
{
    float Value { get; }
    bool IBuff.IsNegative => Value < 0;

    void IDamageModificatorBuff.Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddCriticalChance(Value, applyPhysical, applyElemental);
}

/// <summary>Changes a unit's armour against physical damage.</summary>
public interface IArmorBuff : IArmor, IDamageModificatorBuff
{
    bool IBuff.IsNegative => ArmorValue < 0;

    void IDamageModificatorBuff.Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyPhysical) modificator.PhysicalArmor += ArmorValue;
    }
}

/// <summary>More attacks in the same time.</summary>
public interface IAttackSpeedBuff : IAttackTimeModificator, IBuff
{
    float Value { get; }
    bool IBuff.IsNegative => Value < 0;
    void IAttackTimeModificator.Apply(ref AttackTimeModificator modificator) => modificator.Additive += Value;
}

public interface ISlowDownBuff : ISlowDown
{
    bool IBuff.IsNegative => Value > 0;
}
