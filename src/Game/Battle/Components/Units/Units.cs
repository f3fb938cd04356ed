using Corvane.Battle.View;
using Corvane.Config.Waves;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>An enemy, and the hearts it costs when it reaches the end of its path.</summary>
[Ops(Set | Has | Filters)]
public struct Unit : IComponent { public int DamagePlayerHP; }

[Ops(Filters)]
public struct Boss : IComponent;

public struct UnitConfigLink : IComponent { public UnitConfig Config; }

public struct UnitAnimatorLink : IComponent { public UnitAnimator Animator; }

/// <summary>The unit has passed the end of its path.</summary>
[Ops(Set | Remove | Has)]
public struct UnitReachTarget : IComponent;

[Ops(Filters)]
public struct UnitReachedTargetHpEvent : IComponent
{
    public int DamagePlayerHP;
    public float LastUnitHealth;
}

/// <summary>Everybody has been told that its health has run out.</summary>
public struct DeathTold : IComponent;

/// <summary>A unit's health has run out; carries copies of that unit's components.</summary>
public struct FragEvent : IComponent;

[Ops(Has)]
public struct KilledByUnitTag : IComponent;

[Ops(Has)]
public struct KilledByBossTag : IComponent;

[Ops(Has)]
public struct LastHitTowerId : IComponent { public int TowerId; }

[Ops(Set | Remove | Has)]
public struct StopMove : IComponent;

/// <summary>Inside a portal, where nothing can touch it.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct NcPortalProcess : IComponent;

public struct NcPortaled : IComponent { public int PortaledCount; }

/// <summary>Asks for one unit, of the kind that the request carries too.</summary>
public struct SpawnUnitRequest : IComponent { public bool SpawnOnSameTeam; }
