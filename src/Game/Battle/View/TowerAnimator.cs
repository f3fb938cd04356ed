using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>Controls the animations of a tower, and the direction that it faces.</summary>
/// <param name="animator">The first callback in the clip of its state "Attack" is the moment of the shot.</param>
public sealed class TowerAnimator(Animator animator) : Behaviour
{
    private const string Angle = "Angle";
    private const string Phase = "Phase";

    /// <summary>Whether the attack animation has reached the moment of the shot. Always true if the animation has no such moment.</summary>
    public bool ReadyToCreateProjectile { get => field || DefaultCreateProjectileDelay == 0; set; }

    /// <summary>The direction that the tower faces, as a share of a turn: 0 is down, 0.25 left, 0.5 up, 0.75 right.</summary>
    public float CurrentNormalizeAngle => animator.GetFloat(Angle);

    /// <summary>The seconds from the start of the attack animation to the shot, at its present speed.</summary>
    public float CurrentCreateProjectileDelay => DefaultCreateProjectileDelay / animator.Speed;

    /// <summary>The seconds from the start of the attack animation to the shot, at normal speed.</summary>
    public float DefaultCreateProjectileDelay =>
        animator.HasState("Attack") && animator["Attack"].Clip is Sequence { FirstCall: { } shot } ? shot : 0;

    public void EnableAnimator(bool enable) => animator.Enabled = enable;

    public void StartAttack() => animator.SetTrigger("Attack");

    public void SetPhase(int phase) => animator.SetInt(Phase, phase);

    public int GetPhase() => animator.GetInt(Phase);

    public void SetTrigger(string trigger) => animator.SetTrigger(trigger);

    public void LookAt(float normalizeValue) => animator.SetFloat(Angle, normalizeValue);

    /// <summary>Turns the tower towards a target, by the shorter way.</summary>
    /// <param name="speedRotate">The most degrees that it turns by this call.</param>
    public NormalizeDirectionAtTarget LookAt(Vector3 source, Vector3 target, float speedRotate)
    {
        var (angle, aim) = (CurrentNormalizeAngle, GetAngle(source, target));
        var way = MathF.IEEERemainder(aim - angle, 1);
        var step = speedRotate / 360;
        LookAt(Math.Abs(way) < step ? aim : angle + MathF.CopySign(step, way));
        return new(CurrentNormalizeAngle, aim);
    }

    private static float GetAngle(Vector3 source, Vector3 target) =>
        (float.RadiansToDegrees(MathF.Atan2(target.X - source.X, target.Y - source.Y)) + 180) / 360;
}

/// <summary>The direction that a tower faces after a turn, and the one that it turns to, as shares of a full turn.</summary>
public readonly record struct NormalizeDirectionAtTarget(float SourceDirection, float TargetDirection);
