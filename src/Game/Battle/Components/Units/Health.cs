using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The starting and the present health of a unit. Healing can raise it beyond the start.</summary>
[Ops(Remove | Copy | Has | Filters)]
public struct HealthValue : IComponent { public float StartValue, Value; }

/// <summary>A factor on the starting health of a unit.</summary>
[Ops(Copy | Has)]
public struct MoreHealth : IComponent { public float MultiplyStartHealth; }

/// <summary>How a trap changes the armour of the units in it.</summary>
[Ops(Copy)]
public struct Armor : IArmor { public float ArmorValue { get; set; } }

/// <summary>Raised when a unit has lost or gained health.</summary>
[Ops(Filters)]
public struct HealthChangeEvent : IComponent
{
    /// <summary>The health that was lost, and the whole damage of the hit, which may be more.</summary>
    public float AppliedDamage, RawDamage;
    public bool IsCritical, IsHeal, IsLastDamage;
}
