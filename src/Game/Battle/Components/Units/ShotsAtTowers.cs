using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Components;

// What some units shoot at towers, and the mark that it leaves there until the tower is cured, merged or gone.

/// <summary>Shoots at one of the towers that the unit walks past, whenever its ability is performed.</summary>
public interface ITowerShot<out TMark> : IComponent where TMark : struct, IComponent
{
    float Delay { get; }

    TMark Mark { get; }
}

/// <summary>The tower attacks slower.</summary>
public struct SlimeAbility : ITowerShot<SlimeEffect>
{
    public float DelayBeforeProjectile, SpeedAttackMultiplier;
    public readonly float Delay => DelayBeforeProjectile;
    public readonly SlimeEffect Mark => new() { SpeedAttackMultiplier = SpeedAttackMultiplier };
}

public struct SlimeEffect : IComponent { public float SpeedAttackMultiplier; }

/// <summary>The tower heals whom it hits.</summary>
public struct ZombieVirusAbility : ITowerShot<ZombieVirusEffect>
{
    public float DelayBeforeProjectile, HealingPercent;
    public readonly float Delay => DelayBeforeProjectile;
    public readonly ZombieVirusEffect Mark => new() { HealingPercent = HealingPercent };
}

public struct ZombieVirusEffect : IComponent { public float HealingPercent; }

/// <summary>The tower loses a tier after a while. One that has no more is lost.</summary>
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

public struct IrradiatedEffect : IComponent
{
    public float DelayBeforeAnimation, DowngradeAnimationDelay, DieAnimationDelay;
    public bool IsDowngradeBounceAnimation;
}

/// <summary>The unit's last shot.</summary>
public struct PerformSlimeAbilityOnDeath : IComponent;

/// <summary>The unit's last shots, one after the other.</summary>
public struct PerformZombieVirusAbilityOnDeath : IComponent
{
    public int Count;
    public float DelayBetweenProjectiles;
}

/// <summary>How fast the unit walks while it casts and after it, as a factor over the time.</summary>
public struct SmoothMove : IComponent { public Curve SpeedMultiplierBefore, SpeedMultiplierAfter; }

public struct SmoothMoveProcess : IComponent
{
    public float StartSpeedMove, CurrentTimeBeforeAbility, CurrentTimeAfterAbility;
    public bool DidPerformAbility;
}

/// <summary>Some hits go straight through it.</summary>
public struct HollowHead : IComponent { public int Every, Hits; }
