namespace Corvane.Battle.Components;

/// <summary>A buff that adds a share of the base damage to each hit. Most buffs are of this kind.</summary>
public interface IAddDamageBuff : IDamageModificatorBuff
{
    float Value { get; }
    bool IBuff.IsNegative => Value < 0;

    void IDamageModificatorBuff.Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddDamage(Value, applyPhysical, applyElemental);
}

/// <summary>A buff that raises the factor by which the damage of each hit is multiplied.</summary>
public interface IMultiplyDamageBuff : IDamageModificatorBuff
{
    float Value { get; }
    bool IBuff.IsNegative => Value < 0;

    void IDamageModificatorBuff.Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddFactor(Value, applyPhysical, applyElemental);
}

/// <summary>A buff that raises the critical chance of each hit.</summary>
public interface ICritChanceBuff : IDamageModificatorBuff
{
    float Value { get; }
    bool IBuff.IsNegative => Value < 0;

    void IDamageModificatorBuff.Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental) =>
        modificator.AddCriticalChance(Value, applyPhysical, applyElemental);
}

/// <summary>A buff that changes a unit's armour against physical damage.</summary>
public interface IArmorBuff : IArmor, IDamageModificatorBuff
{
    bool IBuff.IsNegative => ArmorValue < 0;

    void IDamageModificatorBuff.Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental)
    {
        if (applyPhysical) modificator.PhysicalArmor += ArmorValue;
    }
}

/// <summary>A buff that raises the attack speed by a share.</summary>
public interface IAttackSpeedBuff : IAttackTimeModificator, IBuff
{
    float Value { get; }
    bool IBuff.IsNegative => Value < 0;
    void IAttackTimeModificator.Apply(ref AttackTimeModificator modificator) => modificator.Additive += Value;
}

/// <summary>A slow that counts as harmful.</summary>
public interface ISlowDownBuff : ISlowDown
{
    bool IBuff.IsNegative => Value > 0;
}
