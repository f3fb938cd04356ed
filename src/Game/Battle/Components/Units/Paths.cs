using System.Numerics;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A team's road.</summary>
[Ops(Filters)]
public struct UnitPath : IComponent
{
    public Transform[] Path;
    public int DamagePlayerHPPathIndex;
    public float[] PointsDistance;
    public float MoveTargetDistance;
}

/// <summary>Waits to be placed on the path; a reversed unit walks it backwards.</summary>
[Ops(Set)]
public struct PathMovementNotInitialized : IComponent { public bool IsReversed; }

/// <summary>How far along the path it begins.</summary>
public struct UnitMovementAtDistance : IComponent { public float Distance; }

public struct PathMovement : IComponent { public bool IsReversed; }

/// <summary>Along the path, after and before this frame's step.</summary>
[Ops(Set)]
public struct PassedDistance : IComponent { public float Distance, DistancePrevious; }

/// <summary>The same as shares of the path, seen along its forward direction.</summary>
[Ops(Set | Filters)]
public struct NormalizedPassedDistance : IComponent
{
    public float NormalizedValue, NormalizedValuePrevious, FullDistanceLength;

    /// <summary>Whether the last step led to this mark or over it, from either side.</summary>
    public readonly bool HasCrossed(float mark) =>
        mark >= Math.Min(NormalizedValue, NormalizedValuePrevious) && mark <= Math.Max(NormalizedValue, NormalizedValuePrevious);
}

public struct WayPoints : IComponent { public Vector3[] Points; }

public struct WaypointTarget : IComponent { public int Index; }
