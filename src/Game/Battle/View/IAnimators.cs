using System.Numerics;

namespace Corvane.Battle.View;

public interface ITowerAnimator
{
    /// <summary>The attack clip has reached the moment of the shot.</summary>
    bool ReadyToCreateProjectile { get; set; }

    /// <summary>The facing as a share of a turn: 0 down, 0.25 left, 0.5 up, 0.75 right.</summary>
    float CurrentNormalizeAngle { get; }

    /// <summary>Seconds from the start of the attack clip to its shot, at the speed it is played now.</summary>
    float CurrentCreateProjectileDelay { get; }

    /// <summary>The same at normal speed.</summary>
    float DefaultCreateProjectileDelay { get; }

    void SetAttackInterval(float interval);
    void EnableAnimator(bool enable);
    void StartAttack();
    void SetPhase(int phase);
    int GetPhase();
    void SetTrigger(string trigger);
    void LookAt(float normalizeValue);
    void LookAt(Vector3 source, Vector3 target);

    /// <summary>Turns towards the target by at most so many degrees.</summary>
    NormalizeDirectionAtTarget LookAt(Vector3 source, Vector3 target, float speedRotate);
}

/// <summary>The facing after a turn and the one that was aimed at, as shares of a turn.</summary>
public readonly record struct NormalizeDirectionAtTarget(float SourceDirection, float TargetDirection);

public interface IUnitAnimator
{
    bool DesArmorState { get; set; }
    void EnableAnimator(bool enable);
    void SetTrigger(string trigger);
    void SetBool(string parameter, bool value);
    void SetDeath();
    void SetRun(bool run);
    void SetFrozen(bool frozen);
    void SetPoisoned(bool poisoned);
    void SetElectrified();
    void SetPortal();
    void SetParasite(bool enable);
    void SetSluggish(bool value);
    void SetSport(bool value);
}
