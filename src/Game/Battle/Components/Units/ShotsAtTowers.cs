using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Components;

// Shots of units at towers, and the marks that they leave there. A mark lasts until the tower is cured, merged or gone.

/// <summary>The ability of a unit to shoot at a random tower of the side on whose road it walks.</summary>
public interface ITowerShot<out TMark> : IComponent where TMark : struct, IComponent
{
    /// <summary>The seconds between the cast and the shot.</summary>
    float Delay { get; }

    /// <summary>The mark that a shot leaves on its tower.</summary>
    TMark Mark { get; }
}

/// <summary>Shots that make a tower attack slower.</summary>
public struct SlimeAbility : ITowerShot<SlimeEffect>
{
    public float DelayBeforeProjectile, SpeedAttackMultiplier;
    public readonly float Delay => DelayBeforeProjectile;
    public readonly SlimeEffect Mark => new() { SpeedAttackMultiplier = SpeedAttackMultiplier };
}

/// <summary>Marks a tower that attacks slower because slime has hit it.</summary>
public struct SlimeEffect : IComponent { public float SpeedAttackMultiplier; }

/// <summary>Shots after which the hits of a tower heal units.</summary>
public struct ZombieVirusAbility : ITowerShot<ZombieVirusEffect>
{
    public float DelayBeforeProjectile, HealingPercent;
    public readonly float Delay => DelayBeforeProjectile;
    public readonly ZombieVirusEffect Mark => new() { HealingPercent = HealingPercent };
}

/// <summary>Marks a tower whose hits heal units because a virus has hit it.</summary>
public struct ZombieVirusEffect : IComponent { public float HealingPercent; }

/// <summary>Shots after which a tower loses a tier some seconds later. If it has only one, it is removed.</summary>
public struct IrradiatedAbility : ITowerShot<IrradiatedEffect>
{
    public float DelayBeforeProjectile, DelayBeforeAnimation, DowngradeAnimationDelay, DieAnimationDelay;
    public readonly float Delay => DelayBeforeProjectile;

    public readonly IrradiatedEffect Mark => new()
    {
        DelayBeforeAnimation = DelayBeforeAnimation,
        DowngradeAnimationDelay = DowngradeAnimationDelay,
        DieAnimationDelay = DieAnimationDelay,
    };
}

/// <summary>Marks a tower that is about to lose a tier. The values are the seconds that are left for each step.</summary>
public struct IrradiatedEffect : IComponent
{
    public float DelayBeforeAnimation, DowngradeAnimationDelay, DieAnimationDelay;
    public bool IsDowngradeBounceAnimation;
}

/// <summary>Marks a unit that shoots once more when it is killed.</summary>
public struct PerformSlimeAbilityOnDeath : IComponent;

/// <summary>Lets a unit fire several more shots when it is killed.</summary>
public struct PerformZombieVirusAbilityOnDeath : IComponent
{
    public int Count;
    public float DelayBetweenProjectiles;
}

/// <summary>How fast a unit walks around the moment of its ability: factors on its speed by the seconds of the cast.</summary>
public struct SmoothMove : IComponent { public Curve SpeedMultiplierBefore, SpeedMultiplierAfter; }

/// <summary>
/// On a unit with <see cref="SmoothMove"/> during a cast: its usual speed, and the seconds before and after the moment of the ability.
/// </summary>
public struct SmoothMoveProcess : IComponent
{
    public float StartSpeedMove, CurrentTimeBeforeAbility, CurrentTimeAfterAbility;
    public bool DidPerformAbility;
}

/// <summary>Lets every n-th hit on the unit do no damage.</summary>
public struct HollowHead : IComponent { public int Every, Hits; }
