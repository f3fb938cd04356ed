using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The time between attacks; the last value is the share that tier and upgrades give.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct AttackInterval : IComponent { public float Interval, BaseInterval, ConfigAdditive; }

[Ops(Set | Remove)]
public struct AttackTimer : IComponent { public float Timer; }

/// <summary>Factors on the speed of attack. The default is additive 0, multiplicative 1.</summary>
[Ops(Set)]
public struct AttackTimeModificator : IComponent { public float Additive, Multiplicative; }

[Ops(Set | Copy)]
public struct NcUpdateAttackTimeRequest : IComponent;

[Ops(Set | Remove | Has)]
public struct PerformedAbilityFlag : IComponent { public bool WaitFrame; }

public struct AutoAttackCounter : IComponent { public int Count; }

[Ops(Set | Remove)]
public struct PrepareShotAnimationCache : IComponent
{
    public bool CalledAttackTrigger;
    public float Time;
}
