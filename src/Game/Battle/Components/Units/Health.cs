using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Remove | Copy | Has | Filters)]
public struct HealthValue : IComponent { public float StartValue, Value; }

[Ops(Copy | Has)]
public struct MoreHealth : IComponent { public float MultiplyStartHealth; }

[Ops(Copy)]
public struct Armor : IArmor { public float ArmorValue { get; set; } }

[Ops(Filters)]
public struct HealthChangeEvent : IComponent
{
    public float AppliedDamage, RawDamage;
    public bool IsCritical, IsHeal, IsLastDamage;
}
