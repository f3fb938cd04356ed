using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>On the Genius's skill. What he has not learned yet is 0.</summary>
public struct GeniusRobotAbility : IComponent
{
    /// <summary>How long the robot stands, and how much faster towers attack meanwhile.</summary>
    public float Time, AttackSpeedIncreasePercent;

    /// <summary>Until the robot comes; how long it takes to go; how far before the first enemy it stands.</summary>
    public float AnimationDelayTime, DelayBeforeAnimationDieTime, BirthOffset;

    public float CreateMineBeforeDieTime, MineActivationTime, MineRadius, DamageIncreaseWithMinePercent;
    public int MineDamage, MinePossibleCount;
    public float DroneDelayBeforeAnimationDieTime, DroneAppearProbabilityPercent, DroneRadius, DroneArmorDecreasePercent;
}

/// <summary>On the skill, as long as its robot is out.</summary>
public struct GeniusRobotEffect : IComponent
{
    public Entity Robot;
    public float TimeLeft, FromTakeDamageTime;
    public bool DidTriggerDie, CreatedMine;
}

/// <summary>Explodes a moment after an enemy has walked past it.</summary>
public struct GeniusMine : IComponent { public float ActivationTime; }

public struct GeniusDrone : IComponent
{
    public float Radius, ArmorDecreasePercent;

    /// <summary>How long it takes to go.</summary>
    public float TriggerDieLeftTime;
}

public struct GeniusDroneDecreaseArmorEffect : IArmorBuff, IArmorUnitAnimation { public float ArmorValue { get; set; } }
