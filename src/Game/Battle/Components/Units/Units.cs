using Corvane.Battle.View;
using Corvane.Config.Waves;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Marks a unit. The value is the number of hearts that it takes when it reaches the house.</summary>
[Ops(Set | Has | Filters)]
public struct Unit : IComponent { public int DamagePlayerHP; }

[Ops(Filters)]
public struct Boss : IComponent;

public struct UnitConfigLink : IComponent { public UnitConfig Config; }

public struct UnitAnimatorLink : IComponent { public UnitAnimator Animator; }

/// <summary>Marks a unit that has reached the house.</summary>
[Ops(Set | Remove | Has)]
public struct UnitReachTarget : IComponent;

/// <summary>Raised when a unit has reached the house and takes hearts.</summary>
[Ops(Filters)]
public struct UnitReachedTargetHpEvent : IComponent
{
    public int DamagePlayerHP;
    public float LastUnitHealth;
}

/// <summary>Marks a unit whose death was announced by a <see cref="FragEvent"/>.</summary>
public struct DeathAnnounced : IComponent;

/// <summary>Raised when a unit has died. The event has copies of some of its components, such as its place and its team.</summary>
public struct FragEvent : IComponent;

/// <summary>Marks the removal of a tower for which a unit is responsible.</summary>
[Ops(Has)]
public struct KilledByUnitTag : IComponent;

/// <summary>Marks the removal of a tower for which a boss is responsible.</summary>
[Ops(Has)]
public struct KilledByBossTag : IComponent;

/// <summary>On a unit: the kind of tower that hit it last.</summary>
[Ops(Has)]
public struct LastHitTowerId : IComponent { public int TowerId; }

/// <summary>Marks a unit that doesn't walk for now.</summary>
[Ops(Set | Remove | Has)]
public struct StopMove : IComponent;

/// <summary>Marks a unit inside a portal, where nothing can hit it.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct NcPortalProcess : IComponent;

/// <summary>How often the Conjurer has sent the unit back.</summary>
public struct NcPortaled : IComponent { public int PortaledCount; }

/// <summary>
/// Request to create a unit, of the kind in the <see cref="UnitConfigLink"/> of the same entity. It walks on its
/// team's road or on the other one.
/// </summary>
public struct SpawnUnitRequest : IComponent { public bool SpawnOnSameTeam; }
