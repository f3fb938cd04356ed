using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>Values of the Genius's skill, for his robot, its mine and the drones. What he hasn't learned yet is 0.</summary>
public struct GeniusRobotAbility : IComponent
{
    /// <summary>How many seconds the robot stands on the road, and how much faster towers attack meanwhile, as a share.</summary>
    public float Time, AttackSpeedIncreasePercent;

    /// <summary>
    /// The seconds until the robot comes, the seconds that its end takes, and how far ahead of the first unit it stands, in board units.
    /// </summary>
    public float AnimationDelayTime, DelayBeforeAnimationDieTime, BirthOffset;

    /// <summary>
    /// For the mine: the seconds before the robot's end at which it is laid, the seconds until it explodes, its radius, and how much more
    /// damage towers do while it lies there, as a share.
    /// </summary>
    public float CreateMineBeforeDieTime, MineActivationTime, MineRadius, DamageIncreaseWithMinePercent;
    /// <summary>The damage of a mine in percent of a unit's health, and how many mines can lie on the road.</summary>
    public int MineDamage, MinePossibleCount;
    /// <summary>
    /// For the drones: the seconds that their end takes, the chance that a bought tower brings one, from 0 to 1, their radius, and how they
    /// change the armour of units in it.
    /// </summary>
    public float DroneDelayBeforeAnimationDieTime, DroneAppearProbabilityPercent, DroneRadius, DroneArmorDecreasePercent;
}

/// <summary>On the Genius's skill while his robot stands on the road.</summary>
public struct GeniusRobotEffect : IComponent
{
    public Entity Robot;
    public float TimeLeft, FromTakeDamageTime;
    public bool DidTriggerDie, CreatedMine;
}

/// <summary>A mine on the road. Some moments after a unit has passed it, it explodes.</summary>
public struct GeniusMine : IComponent { public float ActivationTime; }

/// <summary>A drone over the road. Units near it have less armour.</summary>
public struct GeniusDrone : IComponent
{
    public float Radius, ArmorDecreasePercent;

    /// <summary>How many seconds the drone needs to fly off.</summary>
    public float TriggerDieLeftTime;
}

/// <summary>Less armour of a unit near a drone of the Genius.</summary>
public struct GeniusDroneDecreaseArmorEffect : IArmorBuff, IArmorUnitAnimation { public float ArmorValue { get; set; } }
