using System.Numerics;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>
/// How fast the entity moves, in board units per second. <c>FinalSpeed</c> is the speed of its last step, with all slows and boosts.
/// </summary>
[Ops(Set | Copy)]
public struct MoveSpeed : IComponent { public float Speed, FinalSpeed; }

[Ops(Remove)]
public struct MoveDestination : IComponent { public Vector3 Destination; }

public struct NcMoveDirection : IComponent { public Vector3 MoveDirection; }

/// <summary>
/// A flight in an arc. <c>Curve</c> gives the height by the share of the way that is done, and
/// <c>CurrentHeightCoefficient</c> is a factor on it.
/// </summary>
public struct NcMoveParabolic : IComponent
{
    public Curve Curve;
    public float CurrentHeightCoefficient;

    /// <summary>The present height above the straight line, in board units.</summary>
    public float Height;
}

/// <summary>The seconds since the flight began.</summary>
public struct NcMoveTimeComponent : IComponent { public float Value; }

/// <summary>Where the flight began.</summary>
public struct NcStartPosition : IComponent { public Vector3 Position; }

/// <summary>
/// How the entity turns in flight. If <c>AsNormalize</c>, its angle follows <c>Curve</c> along the way, otherwise it turns at a steady rate.
/// </summary>
public struct NcMoveRotation : IComponent
{
    public bool AsNormalize;
    public Curve? Curve;
    public float AnglePerSeconds;
}

/// <summary>Turns the picture of the entity at a steady rate, in degrees per second.</summary>
[Ops(Set)]
public struct NcRotationZEffect : IComponent { public float AnglePerSeconds; }

/// <summary>How many degrees an entity can turn per frame while it flies, and how much this grows per second.</summary>
[Ops(Copy)]
public struct AngularRotationSpeed : IComponent { public float Speed, IncreaseSpeedWithTime; }

/// <summary>How many seconds a tower has had no target. After <c>TimeDelayRotate</c> seconds it turns to the side on which it rests.</summary>
public struct TimerWithoutTarget : IComponent { public float TimeDelayRotate, CurrentTime; }

/// <summary>How fast a tower turns to its target, and whether it already faces the target.</summary>
public struct LookAtAnimatorSpeedRotate : IComponent
{
    public float SpeedRotate;
    public bool IsTargetInSight;
}

/// <summary>Marks an entity whose picture points to its destination or, if it has none, to its target.</summary>
[Ops(Set)]
public struct LookAtQuaternionTargetEffect : IComponent;

/// <summary>The last known position of the target. It is used when the target is gone.</summary>
[Ops(Set)]
public struct RememberLastPositionTargetEntity : IComponent { public Vector3 Position; }

/// <summary>Set together with <see cref="MoveReachedFlag"/> at the end of a straight flight to a place, or of a flight that trees steer.</summary>
[Ops(Remove)]
public struct ReachedPositionFlag : IComponent;

/// <summary>Set together with <see cref="MoveReachedFlag"/> at the end of a straight flight to a target, or of any flight in an arc.</summary>
public struct ReachedTargetFlag : IComponent;

/// <summary>Marks a flying entity that has arrived, at a place or at a target. It stays there until a tree removes the flag.</summary>
[Ops(Remove | Filters)]
public struct MoveReachedFlag : IComponent;

/// <summary>What the entity has passed on the road in this frame: units, and places of the board.</summary>
[Ops(Set)]
public struct DistanceCollision : IComponent { public EntitySet? Contacts; }
