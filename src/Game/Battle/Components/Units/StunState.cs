using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Stuns the entity for some seconds. Trees use <see cref="NcStunFlag"/> instead.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct StunEffect : IComponent { public float Duration; }

/// <summary>Request to heal the unit that is the target of this entity.</summary>
public struct HealRequest : IComponent
{
    public float Heal;
    public bool IsCrit;
}

/// <summary>Request to cure the unit of all harmful effects.</summary>
public struct DispelEntityTag : IComponent;

/// <summary>Raised when a unit was cured of harmful effects.</summary>
public struct EntityDispelledEvent : IComponent { public Entity Entity; }

/// <summary>Marks a unit that a tree has stunned. The tree also ends the stun.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct NcStunFlag : IComponent;

/// <summary>Counts how often one kind of tower has stunned the unit. Each stun makes the next one shorter or less likely.</summary>
public interface IStunCount : IComponent
{
    int Count { get; set; }
}

[Ops(Has)]
public struct NcStunnedByPhotograph : IStunCount { public int Count { get; set; } }

[Ops(Has)]
public struct NcStunnedByPrisoner : IStunCount { public int Count { get; set; } }

public struct StunnedByBikerPuddleTalent1Count : IStunCount { public int Count { get; set; } }

/// <summary>On Hail's skill: the number of rockets that new towers have fired. On a unit: how often his rockets have stunned it.</summary>
[Ops(Set | Copy | Has)]
public struct HailTowerRocketDiminishing : IComponent { public int SpawnCount, StunCount; }

/// <summary>Marks a frozen tower, its abilities and often its place. A frozen tower does nothing and can't be moved by the player.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct FrozenTowerState : IComponent;

/// <summary>The seconds until a frozen tower or ability thaws by itself.</summary>
[Ops(Remove)]
public struct UnfreezeWithTime : IComponent { public float Time; }
