using Corvane.Ecs;

namespace Corvane.Battle.Components;

#pragma warning disable CA1040 // Some kinds are only marked.

/// <summary>Something that changes how an entity hits, attacks, moves or is hit, for as long as it stands in its buffs.</summary>
public interface IBuff : IComponent
{
    /// <summary>A debuff: it can be cleansed, and a protected tower refuses it.</summary>
    bool IsNegative => false;
}

public interface IDamageModificatorBuff : IBuff
{
    /// <summary>Adds its share to a hit, of which the physical or the elemental half may not be asked for.</summary>
    void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental);
}

public interface IAttackTimeModificator : IComponent
{
    void Apply(ref AttackTimeModificator modificator);
}

public interface ITimer : IComponent
{
    /// <summary>The seconds that are left.</summary>
    float Timer { get; set; }
}

public interface IBuffWithTimer : IBuff, ITimer;

/// <summary>A buff whose value trees may change in place.</summary>
public interface IValueBuff : IBuff
{
    float Value { get; set; }
}

/// <summary>A buff whose count is shown on the tower.</summary>
public interface ICountBuff : IBuff
{
    int Count { get; }
}

/// <summary>Lasts as long as the unit stands in the area that gives it.</summary>
public interface IAreaBuff : IBuff
{
    Entity? Area { get; }
}

public interface ISlowDown : IBuff
{
    /// <summary>The share of speed it takes.</summary>
    float Value { get; }
}

public interface IArmor : IComponent
{
    float ArmorValue { get; set; }
}

/// <summary>Used up by the first hit.</summary>
public interface IOneTimeUse : IBuff;

/// <summary>An aura: taken away and given anew whenever towers change.</summary>
public interface INeighbourBuff : IBuff;

/// <summary>The unit looks as if its armour were broken.</summary>
public interface IArmorUnitAnimation : IBuff;

public interface IFrozenUnitAnimation : IBuff;

/// <summary>For buffs and for what waits in a delayed tree.</summary>
public interface IPoisonUnitAnimation;
