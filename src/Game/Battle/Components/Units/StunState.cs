using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Set | Remove | Has | Filters)]
public struct StunEffect : IComponent { public float Duration; }

/// <summary>Of the target.</summary>
public struct HealRequest : IComponent
{
    public float Heal;
    public bool IsCrit;
}

/// <summary>Takes from the unit whatever is bad for it.</summary>
public struct DispelEntityTag : IComponent;

public struct EntityDispelledEvent : IComponent { public Entity Entity; }

[Ops(Set | Remove | Has | Filters)]
public struct NcStunFlag : IComponent;

/// <summary>How often already: each time makes the next one less likely.</summary>
public interface IStunCount : IComponent
{
    int Count { get; set; }
}

[Ops(Has)]
public struct NcStunnedByPhotograph : IStunCount { public int Count { get; set; } }

[Ops(Has)]
public struct NcStunnedByPrisoner : IStunCount { public int Count { get; set; } }

public struct StunnedByBikerPuddleTalent1Count : IStunCount { public int Count { get; set; } }

[Ops(Set | Copy | Has)]
public struct HailTowerRocketDiminishing : IComponent { public int SpawnCount, StunCount; }

[Ops(Set | Remove | Has | Filters)]
public struct FrozenTowerState : IComponent;

[Ops(Remove)]
public struct UnfreezeWithTime : IComponent { public float Time; }
