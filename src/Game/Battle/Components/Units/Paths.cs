using System.Numerics;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>On a team: the road on which units walk to its house.</summary>
[Ops(Filters)]
public struct UnitPath : IComponent
{
    /// <summary>The points of the road. It goes on a little behind the house.</summary>
    public Transform[] Path;
    /// <summary>The index of the point at which the house stands.</summary>
    public int DamagePlayerHPPathIndex;
    /// <summary>How far each point is from the start, in board units.</summary>
    public float[] PointsDistance;
    /// <summary>The length of the road up to the house, in board units.</summary>
    public float MoveTargetDistance;
}

/// <summary>Marks an entity that is about to be placed on its road. If <c>IsReversed</c>, it walks from the house to the start.</summary>
[Ops(Set)]
public struct PathMovementNotInitialized : IComponent { public bool IsReversed; }

/// <summary>How far along the road the entity is about to be placed, in board units.</summary>
public struct UnitMovementAtDistance : IComponent { public float Distance; }

/// <summary>Marks an entity that walks along a road, if <c>IsReversed</c> from the house to the start.</summary>
public struct PathMovement : IComponent { public bool IsReversed; }

/// <summary>How far the entity has come along its road, in board units, now and before this frame's step.</summary>
[Ops(Set)]
public struct PassedDistance : IComponent { public float Distance, DistancePrevious; }

/// <summary>Where the entity is on the road, as a share from the start to the house, now and before this frame's step.</summary>
[Ops(Set | Filters)]
public struct NormalizedPassedDistance : IComponent
{
    public float NormalizedValue, NormalizedValuePrevious, FullDistanceLength;

    /// <summary>Whether the last step has reached or crossed a point of the road, from either side.</summary>
    /// <param name="mark">The point as a share of the road.</param>
    public readonly bool HasCrossed(float mark) =>
        mark >= Math.Min(NormalizedValue, NormalizedValuePrevious) && mark <= Math.Max(NormalizedValue, NormalizedValuePrevious);
}

public struct WayPoints : IComponent { public Vector3[] Points; }

/// <summary>The index of the point of the road to which the entity is walking.</summary>
public struct WaypointTarget : IComponent { public int Index; }
