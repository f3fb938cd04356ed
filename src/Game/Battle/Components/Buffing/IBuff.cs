using Corvane.Ecs;

namespace Corvane.Battle.Components;

#pragma warning disable CA1040 // Some kinds are only marked.

/// <summary>A buff or debuff. While it is in the <see cref="Buffs"/> of an entity, it changes how that entity moves, attacks or is hit.</summary>
public interface IBuff : IComponent
{
    /// <summary>Whether the buff harms the entity that has it. Harmful buffs can be cured, and a protected tower refuses them.</summary>
    bool IsNegative => false;
}

/// <summary>A buff that changes hits: on an ability the hits that it makes, on a unit the hits that it takes.</summary>
public interface IDamageModificatorBuff : IBuff
{
    /// <summary>Adds the effect of the buff to the modifiers of a hit.</summary>
    /// <param name="applyPhysical">Whether the physical half of the damage is changed.</param>
    /// <param name="applyElemental">Whether the elemental half of the damage is changed.</param>
    void Apply(ref DamageModificator modificator, bool applyPhysical, bool applyElemental);
}

/// <summary>A component that changes the attack speed of an ability.</summary>
public interface IAttackTimeModificator : IComponent
{
    /// <summary>Adds the effect of the component to the attack speed.</summary>
    void Apply(ref AttackTimeModificator modificator);
}

public interface ITimer : IComponent
{
    /// <summary>The seconds that are left.</summary>
    float Timer { get; set; }
}

/// <summary>A buff that ends when its time is up.</summary>
public interface IBuffWithTimer : IBuff, ITimer;

/// <summary>A buff with a value that trees can change while the buff lasts.</summary>
public interface IValueBuff : IBuff
{
    float Value { get; set; }
}

/// <summary>A buff whose count is shown on the tower.</summary>
public interface ICountBuff : IBuff
{
    int Count { get; }
}

/// <summary>A buff that a unit has as long as it stands in an area.</summary>
public interface IAreaBuff : IBuff
{
    /// <summary>The entity of the area, such as an oil slick.</summary>
    Entity? Area { get; }
}

/// <summary>A buff that slows a unit.</summary>
public interface ISlowDown : IBuff
{
    /// <summary>The share of the speed that the unit loses.</summary>
    float Value { get; }
}

/// <summary>A component with a value for armour.</summary>
public interface IArmor : IComponent
{
    /// <summary>The share of the damage that the armour keeps off. If it is below 0, hits do more damage.</summary>
    float ArmorValue { get; set; }
}

/// <summary>Marks a buff that is used up by the next hit.</summary>
public interface IOneTimeUse : IBuff;

/// <summary>Marks a buff that a neighbouring tower lends. It is removed and given again whenever towers change.</summary>
public interface INeighbourBuff : IBuff;

/// <summary>Marks a buff whose unit is shown with broken armour.</summary>
public interface IArmorUnitAnimation : IBuff;

/// <summary>Marks a buff whose unit is shown frozen.</summary>
public interface IFrozenUnitAnimation : IBuff;

/// <summary>Marks a buff, or the kind of a delayed tree, whose unit is shown poisoned.</summary>
public interface IPoisonUnitAnimation;
