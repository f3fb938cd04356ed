using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The seconds between two attacks of an ability, without its <see cref="AttackTimeModificator"/>.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct AttackInterval : IComponent
{
    public float BaseInterval;
    /// <summary>The share by which tier and upgrades raise the attack speed.</summary>
    public float ConfigAdditive;
    /// <summary>The share of the time that the week's rule for one faction takes away.</summary>
    public float AgileFighterFactionModification;

    public readonly float Interval => BaseInterval * (1 - AgileFighterFactionModification);
}

/// <summary>The seconds until the next attack of an ability.</summary>
[Ops(Set | Remove)]
public struct AttackTimer : IComponent { public float Timer; }

/// <summary>All changes to the attack speed of an ability. Without any, <c>Additive</c> is 0 and <c>Multiplicative</c> is 1.</summary>
[Ops(Set)]
public struct AttackTimeModificator : IComponent { public float Additive, Multiplicative; }

/// <summary>Marks an ability that has attacked, so that its timer starts again. If <c>WaitFrame</c>, it starts one frame later.</summary>
[Ops(Set | Remove | Has)]
public struct PerformedAbilityFlag : IComponent { public bool WaitFrame; }

/// <summary>The number of attacks that the ability has made.</summary>
public struct AutoAttackCounter : IComponent { public int Count; }

/// <summary>On an ability that is raising its weapon for the next shot: the seconds since it began.</summary>
[Ops(Set | Remove)]
public struct PrepareShotAnimationCache : IComponent
{
    /// <summary>Whether the animation of the attack has begun.</summary>
    public bool CalledAttackTrigger;
    public float Time;
}
