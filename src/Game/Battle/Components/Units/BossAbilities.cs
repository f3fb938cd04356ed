using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Copy)]
public struct BoomAbility : IComponent { public float Radius, DamageMultiplier, DelayBeforeHit; }

// The cycle of a boss's ability: it waits, it casts, and in the middle of the cast the trigger is pulled.

public struct BossAbilityCooldown : IComponent { public float CooldownTime, CurrentProgress; }

/// <summary>Waits once. The cooldown stands still meanwhile.</summary>
public struct TimeFromStartAbility : IComponent { public float Time; }

/// <summary>The cast, with the time on both sides of its trigger.</summary>
public struct ProcessAbility : IComponent
{
    public float TimeSinceBeforeTrigger, TimeSinceAfterTrigger;
    public bool CalledTrigger;
}

public struct DelaysCasting : IComponent { public float DelayBeforeTrigger, DelayAfterTrigger; }

/// <summary>The ability happens now. Whoever makes it happen takes the trigger away.</summary>
public struct PerformAbilityTrigger : IComponent;

/// <summary>Has several abilities and uses them in turn.</summary>
public struct AbilitySwitcher : IComponent
{
    public float[] DelaysAfterAbility;
    public int AbilitiesCount;
}

public struct AbilitySwitchTrigger : IComponent;

public struct FirstAbility : IComponent;

public struct SecondAbility : IComponent;

public struct ThirdAbility : IComponent;

// What bosses do.

public struct FreezeTowersAbility : IComponent { public float FreezeTowerDelay; }

/// <summary>Ice is on its way to the tower.</summary>
public struct FreezeTowerDelay : IComponent
{
    public float LastTime;
    public Entity Parent;
}

public struct UnfreezeTowerRequest : IComponent;

public struct DowngradeTierTowersAbility : IComponent
{
    public float TimeVfxFromStartProcessBossAbility;
    public bool PerformedAbility, AppliedCurse;
}

/// <summary>Ends with the boss who spoke it.</summary>
public struct CurseDowngradeTierTower : IComponent { public Entity Boss; }

public struct ChangeAllTowerTypeAbility : IComponent;

public struct SummonAbility : IComponent { public SpecialSpawnUnitConfig[] Units; }

/// <summary>One that is called, and how long after the cast.</summary>
public sealed record SpecialSpawnUnitConfig(string UnitId, float TimeSpawn);

public struct SummonProcess : IComponent
{
    public int SummonedUnits;
    public float CurrentTime;
}

public struct SumoAbility : IComponent { public float DelayAnimationFromStartProcessAbility, DelaySubAbility; }

/// <summary>How long before the push its direction is known.</summary>
public struct SelectArrowDirection : IComponent { public float ShowBeforePerformAbility; }

public struct SelectedArrowDirection : IComponent { public BoardCell Direction; }

public struct TriggerShowArrowUI : IComponent;

public struct SumoShiftTowerTrigger : IComponent { public BoardCell Direction; }

public struct TimerSumoSubAbility : IComponent { public float TimeSincePerformAbility; }

public struct SumoDowngradeTrigger : IComponent;

public struct SumoAnimationCompleted : IComponent;

public struct DestroyTowerAbility : IComponent { public float MeteorCreateDelay, AimLifeTime, TowerDestroyDelay; }

/// <summary>The player is shown that something will strike the place.</summary>
public struct ChosenTowerPlaceForDestroy : IComponent { public float AimLifeTime; }

/// <summary>A meteor will fall on the place. It falls from the moment at which the delay has run out.</summary>
public struct CreateMeteorRequest : IComponent
{
    public float MeteorCreateDelay, FallTime;
    public readonly float FallenShare => Math.Clamp(-MeteorCreateDelay / FallTime, 0, 1);
}

public struct RemoveDebuffsAbility : IComponent;

/// <summary>A share of the health that the boss began with.</summary>
public struct HealAbility : IComponent { public float Percent; }
