using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Values of an explosion, for trees.</summary>
[Ops(Copy)]
public struct BoomAbility : IComponent { public float Radius, DamageMultiplier, DelayBeforeHit; }

// How abilities of bosses and some units work: after a wait comes a cast, and during the cast the moment at which the ability happens.

/// <summary>The seconds between two casts, and how many of them have passed.</summary>
public struct BossAbilityCooldown : IComponent { public float CooldownTime, CurrentProgress; }

/// <summary>
/// The seconds until the first cast, and for bosses with several abilities until each next one. Meanwhile the cooldown stands still.
/// </summary>
public struct TimeFromStartAbility : IComponent { public float Time; }

/// <summary>Marks a unit that is casting. The values are the seconds that have passed before and after the moment of the ability.</summary>
public struct ProcessAbility : IComponent
{
    public float TimeSinceBeforeTrigger, TimeSinceAfterTrigger;
    /// <summary>Whether the ability has already happened in this cast.</summary>
    public bool CalledTrigger;
}

/// <summary>How many seconds a cast takes before and after the moment of the ability.</summary>
public struct DelaysCasting : IComponent { public float DelayBeforeTrigger, DelayAfterTrigger; }

/// <summary>Request to let the ability of this entity happen now. For units, the system of the ability removes it.</summary>
public struct PerformAbilityTrigger : IComponent;

/// <summary>On a boss that uses several abilities in turn. <c>DelaysAfterAbility</c> has the seconds to wait after each.</summary>
public struct AbilitySwitcher : IComponent
{
    public float[] DelaysAfterAbility;
    public int AbilitiesCount;
}

/// <summary>Request to go on to the boss's next ability.</summary>
public struct AbilitySwitchTrigger : IComponent;

/// <summary>Marks a boss whose next cast is its first ability.</summary>
public struct FirstAbility : IComponent;

/// <summary>Marks a boss whose next cast is its second ability.</summary>
public struct SecondAbility : IComponent;

/// <summary>Marks a boss whose next cast is its third ability.</summary>
public struct ThirdAbility : IComponent;

// The abilities of bosses.

/// <summary>Freezes two towers. The value is the seconds until the ice reaches them.</summary>
public struct FreezeTowersAbility : IComponent { public float FreezeTowerDelay; }

/// <summary>On a tower that a boss is about to freeze: the seconds until the ice arrives.</summary>
public struct FreezeTowerDelay : IComponent
{
    public float LastTime;
    public Entity Parent;
}

public struct UnfreezeTowerRequest : IComponent;

/// <summary>Curses half of the towers, which then lose a tier.</summary>
public struct DowngradeTierTowersAbility : IComponent
{
    public float TimeVfxFromStartProcessBossAbility;
    public bool PerformedAbility, AppliedCurse;
}

/// <summary>On a tower that is about to lose a tier. If the boss ends before that, the tower keeps its tier.</summary>
public struct CurseDowngradeTierTower : IComponent { public Entity Boss; }

/// <summary>Turns every tower into a random kind of its side's deck.</summary>
public struct ChangeAllTowerTypeAbility : IComponent;

/// <summary>Calls other units to the boss's road.</summary>
public struct SummonAbility : IComponent { public SpecialSpawnUnitConfig[] Units; }

/// <summary>A unit that a boss calls, and how many seconds after the cast it comes.</summary>
public sealed record SpecialSpawnUnitConfig(string UnitId, float TimeSpawn);

/// <summary>On a boss that is calling units: how many have come, and the seconds since the cast.</summary>
public struct SummonProcess : IComponent
{
    public int SummonedUnits;
    public float CurrentTime;
}

/// <summary>Pushes all towers by one place and then takes an upgrade from each kind. The values are seconds.</summary>
public struct SumoAbility : IComponent { public float DelayAnimationFromStartProcessAbility, DelaySubAbility; }

/// <summary>How many seconds before the push its direction is drawn and shown.</summary>
public struct SelectArrowDirection : IComponent { public float ShowBeforePerformAbility; }

/// <summary>The direction of the coming push.</summary>
public struct SelectedArrowDirection : IComponent { public BoardCell Direction; }

/// <summary>Request to show the direction of the coming push.</summary>
public struct TriggerShowArrowUI : IComponent;

/// <summary>Request to push all towers by one place now.</summary>
public struct SumoShiftTowerTrigger : IComponent { public BoardCell Direction; }

/// <summary>The seconds that are left between the push and the loss of upgrades.</summary>
public struct TimerSumoSubAbility : IComponent { public float TimeSincePerformAbility; }

/// <summary>Request to take an upgrade from each kind of tower now.</summary>
public struct SumoDowngradeTrigger : IComponent;

/// <summary>Marks a boss whose cast has already been shown.</summary>
public struct SumoAnimationCompleted : IComponent;

/// <summary>Lets a meteor destroy a random tower. The values are seconds.</summary>
public struct DestroyTowerAbility : IComponent { public float MeteorCreateDelay, AimLifeTime, TowerDestroyDelay; }

/// <summary>Marks a place that a meteor will strike, for as long as a sign shows it.</summary>
public struct ChosenTowerPlaceForDestroy : IComponent { public float AimLifeTime; }

/// <summary>Request on a place to let a meteor fall there, after a delay.</summary>
public struct CreateMeteorRequest : IComponent
{
    public float MeteorCreateDelay, FallTime;
    /// <summary>How much of its way the meteor has fallen, from 0 to 1.</summary>
    public readonly float FallenShare => Math.Clamp(-MeteorCreateDelay / FallTime, 0, 1);
}

/// <summary>Cures the boss of all harmful effects.</summary>
public struct RemoveDebuffsAbility : IComponent;

/// <summary>Heals the boss by a share of its starting health.</summary>
public struct HealAbility : IComponent { public float Percent; }
