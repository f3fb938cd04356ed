using System.Numerics;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Battle.Components;

/// <summary>How far a shot has come, as shares of its expected time and of its way. If its target has moved, both can be more than 1.</summary>
public struct ProjectileNormalizedMoveData : IComponent
{
    public Vector3 StartPosition;
    public float ExpectedFlyTime, CurrentTime, NormalizedValueByTime, NormalizedValueByPosition;
}

/// <summary>How high the arc of a shot is: the farther the target, the higher.</summary>
public struct ProjectileParabolaHeights : IComponent
{
    public float MinHeight, MaxHeight, MinDistance, MaxDistance;
    public Curve Curve;

    /// <summary>The height of this shot's arc, in board units.</summary>
    public float CalculatedHeight;

    public readonly float HeightDelta => MaxHeight - MinHeight;
    public readonly float DistanceDelta => MaxDistance - MinDistance;

    /// <summary>Calculates the height of the arc for the distance to the target.</summary>
    public void Calculate(float distance) =>
        CalculatedHeight = MinHeight + HeightDelta * Curve.At((Math.Clamp(distance, MinDistance, MaxDistance) - MinDistance) / DistanceDelta);
}

/// <summary>Draws a shot in an arc by raising its picture. The shot itself flies straight.</summary>
public struct ProjectileYMovement : IComponent
{
    public Curve Curve;
    public Transform YMoveTransform;
}

/// <summary>Turns the picture of a shot in the direction in which it flies.</summary>
public struct ProjectileRotateAlongMove : IComponent
{
    public Transform Transform;

    /// <summary>Where the picture was in the last frame. Null in the first one.</summary>
    public Vector3? PreviousPosition;
}

/// <summary>Turns the picture of a shot: the curves give angles in degrees by the share of the flight's time.</summary>
public struct ProjectileRotateWithNormalizedMoveTime : IComponent
{
    public Curve CurveX, CurveY, CurveZ;
    public Transform RotateTransform;
}

/// <summary>Lets a shot whose target is gone fly on to where the target was last.</summary>
public struct ProjectileRetargetPosition : IComponent { public Vector3 LastPosition; }

/// <summary>Marks a shot that isn't drawn because it follows the last one too soon. It hits all the same.</summary>
public struct ProjectileWithoutView : IComponent;

/// <summary>The transform of a shot's picture, which its arc raises.</summary>
public struct ViewTransform : IComponent { public Transform Transform; }

/// <summary>The visual effect and the sound of a shot's hits.</summary>
public struct HitVfx : IComponent
{
    public string VfxId;

    /// <summary>The effect that is shown if the target is gone. If null, it is the usual one.</summary>
    public string? VfxIdWhenNoTarget;
    /// <summary>The sound of the hits. Null for none.</summary>
    public ESound? Sound;
}

/// <summary>What a shot leaves where it lands. Some seconds before it is removed, its animator gets a trigger.</summary>
public struct VfxReachProjectileTemplate : IComponent
{
    public Template VfxTemplate;
    /// <summary>The scene object that lies there. Null before the shot has landed and after the object is gone.</summary>
    public SceneObject? Vfx;
    public float RunAnimationTriggerBeforeClearTime;
    public string TriggerKey;
}

/// <summary>Marks a shot that has landed and left something there.</summary>
public struct VfxReachProjectileTemplateInitialized : IComponent;

/// <summary>Marks a landed shot whose last animation has begun.</summary>
public struct PreClearAnimationTriggerRan : IComponent;
