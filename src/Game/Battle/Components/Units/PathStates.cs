using System.Numerics;
using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Components;

/// <summary>Heads for a new point of its road since this frame.</summary>
public struct UnitChangeWaypointOnFrameFlag : IComponent;

/// <summary>On a team: something blocks its road. On a unit: it has been stopped there.</summary>
public struct RobotObstacle : IComponent
{
    public Vector3 Position;
    public float PassedDistance;
}

/// <summary>Waits for an enemy to come nearer than the radius.</summary>
public struct RadiusActivationByUnit : IComponent { public float Radius; }

public struct RadiusActivated : IComponent;

/// <summary>Waits for an enemy to walk past.</summary>
public struct ReachedByUnitListener : IComponent;

public struct ReachedByUnit : IComponent;

/// <summary>Ends where it was going.</summary>
public struct ClearReachPoint : IComponent;

public struct MoveSpeedMultiplier : IComponent { public float MultiplySpeed; }

/// <summary>A dash: after each cooldown the unit's speed follows a curve.</summary>
public struct MoveSpeedCurveAbility : IComponent
{
    public float Cooldown, CurrentCooldown, CurrentTimeCurve;
    public bool IsLoop, IsCalled;
    public Curve CurveSpeedByTime;
}
