using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A hook that runs every frame while the unit walks along its road.</summary>
[Ops(SetByConfig)]
public struct UnitPathMovementEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the unit has reached the house, every frame until the tree removes <see cref="UnitReachTarget"/>.</summary>
[Ops(SetByConfig)]
public struct UnitReachTargetEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs every frame while the unit has no health, until the unit is marked to be removed.</summary>
public struct UnitZeroHealthEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the unit has died. If that happens inside a portal, it waits until the unit comes out.</summary>
[Ops(SetByConfig)]
public struct UnitKilledEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the health of the unit has changed.</summary>
public struct ChangedHealthEffect : IEffect
{
    /// <summary>The health at the last run.</summary>
    public float LastHealthValue;
    public Node Node { get; set; }
}

/// <summary>A hook that runs when a unit with the curse of the Mutactus ends.</summary>
public struct MutactusExplosionCurseEffect : IEffect { public Node Node { get; set; } }
