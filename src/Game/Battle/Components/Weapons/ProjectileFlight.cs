using System.Numerics;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Battle.Components;

/// <summary>How far the flight is, by the time it should take and by its way. Both pass 1 when the target has moved.</summary>
public struct ProjectileNormalizedMoveData : IComponent
{
    public Vector3 StartPosition;
    public float ExpectedFlyTime, CurrentTime, NormalizedValueByTime, NormalizedValueByPosition;
}

/// <summary>The farther the shot, the higher its arc.</summary>
public struct ProjectileParabolaHeights : IComponent
{
    public float MinHeight, MaxHeight, MinDistance, MaxDistance;
    public Curve Curve;

    /// <summary>The height of this shot.</summary>
    public float CalculatedHeight;

    public readonly float HeightDelta => MaxHeight - MinHeight;
    public readonly float DistanceDelta => MaxDistance - MinDistance;

    public void Calculate(float distance) =>
        CalculatedHeight = MinHeight + HeightDelta * Curve.At((Math.Clamp(distance, MinDistance, MaxDistance) - MinDistance) / DistanceDelta);
}

/// <summary>Raises what is seen of the projectile; the projectile itself flies straight.</summary>
public struct ProjectileYMovement : IComponent
{
    public Curve Curve;
    public Transform YMoveTransform;
}

/// <summary>Points where it flies.</summary>
public struct ProjectileRotateAlongMove : IComponent
{
    public Transform Transform;

    /// <summary>Nowhere before the first frame.</summary>
    public Vector3? PreviousPosition;
}

/// <summary>Angles in degrees over the time of the flight.</summary>
public struct ProjectileRotateWithNormalizedMoveTime : IComponent
{
    public Curve CurveX, CurveY, CurveZ;
    public Transform RotateTransform;
}

/// <summary>When the target is lost the flight goes on to where it was last.</summary>
public struct ProjectileRetargetPosition : IComponent { public Vector3 LastPosition; }

/// <summary>A shot too soon after the last one: it hits, but nobody sees it.</summary>
public struct ProjectileWithoutView : IComponent;

/// <summary>What of the projectile is seen, raised by its arc.</summary>
public struct ViewTransform : IComponent { public Transform Transform; }

/// <summary>What is seen and heard where a projectile hits.</summary>
public struct HitVfx : IComponent
{
    public string VfxId;

    /// <summary>When the target was gone before; otherwise it is the same.</summary>
    public string? VfxIdWhenNoTarget;
    public ESound? Sound;
}

/// <summary>What a projectile leaves where it lands. Shortly before it goes its animator gets a trigger.</summary>
public struct VfxReachProjectileTemplate : IComponent
{
    public Template VfxTemplate;
    public SceneObject? Vfx;
    public float RunAnimationTriggerBeforeClearTime;
    public string TriggerKey;
}

/// <summary>It has landed and left its effect.</summary>
public struct VfxReachProjectileTemplateInitialized : IComponent;

public struct PreClearAnimationTriggerRan : IComponent;
