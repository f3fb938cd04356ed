using System.Numerics;
using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Components;

/// <summary>Marks a unit that has turned to the next point of its road in this frame.</summary>
public struct UnitChangeWaypointOnFrameFlag : IComponent;

/// <summary>An obstacle on the road, such as the robot of the Genius. On a team: its place. On a unit: marks that it was stopped there.</summary>
public struct RobotObstacle : IComponent
{
    public Vector3 Position;
    public float PassedDistance;
}

/// <summary>Lets the entity wait until a unit comes within the radius. Then it gets <see cref="RadiusActivated"/>.</summary>
public struct RadiusActivationByUnit : IComponent { public float Radius; }

/// <summary>Marks an entity to which a unit has come near.</summary>
public struct RadiusActivated : IComponent;

/// <summary>Lets an entity on the road wait until a unit has passed it. Then it gets <see cref="ReachedByUnit"/>.</summary>
public struct ReachedByUnitListener : IComponent;

/// <summary>Marks an entity on the road that a unit has passed.</summary>
public struct ReachedByUnit : IComponent;

/// <summary>Marks an entity that ends when it has reached its destination.</summary>
public struct ClearReachPoint : IComponent;

public struct MoveSpeedMultiplier : IComponent { public float MultiplySpeed; }

/// <summary>Lets a unit dash: after each cooldown, its speed follows a curve.</summary>
public struct MoveSpeedCurveAbility : IComponent
{
    public float Cooldown, CurrentCooldown, CurrentTimeCurve;
    /// <summary>Whether the unit can dash more than once, and whether it has dashed.</summary>
    public bool IsLoop, IsCalled;
    public Curve CurveSpeedByTime;
}
