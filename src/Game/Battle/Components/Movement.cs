using System.Numerics;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>In world units a second. The second value is the last step's true speed, for the inspector.</summary>
[Ops(Set | Copy)]
public struct MoveSpeed : IComponent { public float Speed, FinalSpeed; }

[Ops(Remove)]
public struct MoveDestination : IComponent { public Vector3 Destination; }

public struct NcMoveDirection : IComponent { public Vector3 MoveDirection; }

/// <summary>The height over the share of the flight, and its scale in world units.</summary>
public struct NcMoveParabolic : IComponent
{
    public Curve Curve;
    public float CurrentHeightCoefficient;

    /// <summary>How high it is now.</summary>
    public float Height;
}

/// <summary>Seconds since the flight began.</summary>
public struct NcMoveTimeComponent : IComponent { public float Value; }

public struct NcStartPosition : IComponent { public Vector3 Position; }

/// <summary>Turns by the curve over the share of the flight, or at a steady rate.</summary>
public struct NcMoveRotation : IComponent
{
    public bool AsNormalize;
    public Curve? Curve;
    public float AnglePerSeconds;
}

[Ops(Set)]
public struct NcRotationZEffect : IComponent { public float AnglePerSeconds; }

[Ops(Copy)]
public struct AngularRotationSpeed : IComponent { public float Speed, IncreaseSpeedWithTime; }

/// <summary>After so many seconds without a target a tower turns back to rest.</summary>
public struct TimerWithoutTarget : IComponent { public float TimeDelayRotate, CurrentTime; }

public struct LookAtAnimatorSpeedRotate : IComponent
{
    public float SpeedRotate;
    public bool IsTargetInSight;
}

/// <summary>What is seen of it points to where it goes, or to its target.</summary>
[Ops(Set)]
public struct LookAtQuaternionTargetEffect : IComponent;

[Ops(Set)]
public struct RememberLastPositionTargetEntity : IComponent { public Vector3 Position; }

[Ops(Remove)]
public struct ReachedPositionFlag : IComponent;

public struct ReachedTargetFlag : IComponent;

/// <summary>Arrived, at a place or at a target.</summary>
[Ops(Remove | Filters)]
public struct MoveReachedFlag : IComponent;

/// <summary>Whom it met on the path in this frame.</summary>
[Ops(Set)]
public struct DistanceCollision : IComponent { public EntitySet? Contacts; }
