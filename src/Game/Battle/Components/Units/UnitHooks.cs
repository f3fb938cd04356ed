using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Every frame while the unit walks its path.</summary>
[Ops(SetByConfig)]
public struct UnitPathMovementEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame after the unit has passed the end of its path, until the tree removes <see cref="UnitReachTarget"/>.</summary>
[Ops(SetByConfig)]
public struct UnitReachTargetEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame without health, until the unit is being cleared.</summary>
public struct UnitZeroHealthEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame without health, but not inside a portal. Runs until the tree clears the unit.</summary>
[Ops(SetByConfig)]
public struct UnitKilledEffect : IEffect { public Node Node { get; set; } }

/// <summary>When the health has changed.</summary>
public struct ChangedHealthEffect : IEffect
{
    public float LastHealthValue;
    public Node Node { get; set; }
}

/// <summary>When a unit with the curse of Mutactus is being cleared.</summary>
public struct MutactusExplosionCurseEffect : IEffect { public Node Node { get; set; } }
