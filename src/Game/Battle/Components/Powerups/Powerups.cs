using Corvane.Config.Coop;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>A surprise that works until the next co-op round; what it does stands in a second component.</summary>
public struct Powerup : IComponent { public PowerupKind Kind; }

public struct ClearPowerupsRequest : IComponent;

public struct PickPowerupsRequest : IComponent;

/// <summary>What is still to come before the same surprises are drawn again.</summary>
public struct PickPowerupsQueues : IComponent { public Queue<PowerupKind> Buffs, Debuffs; }

/// <summary>Its delay over, the surprises of a round begin.</summary>
public struct InitializePowerupsRequest : IComponent { public PowerupKind Buff, Debuff; }

/// <summary>On the battle: what the roulette has drawn for the round.</summary>
public struct CoopModificationRouletteData : IComponent
{
    public PowerupKind Buff, Debuff;
    public int Round;
}

// Good ones.

public struct BurstOfManaPowerup : IComponent;

public struct WildGrowthPowerup : IComponent;

public struct AllTogetherPowerup : IComponent;

/// <summary>Enough units are on the field for the powerup to work.</summary>
public struct AllTogetherActiveFlag : IComponent;

/// <summary>Both count only while a wave comes.</summary>
public struct MoreExpensivePowerup : IComponent { public float Delay, Cooldown; }

public struct ManaEmissionPowerup : IComponent;

public struct DepositPowerup : IComponent;

public struct GuidancePowerup : IComponent;

public struct SluggishZombiesPowerup : IComponent;

// Bad ones.

public struct FatiguePowerup : IComponent;

public struct FailurePowerup : IComponent;

public struct LazinessPowerup : IComponent { public float DelayBeforeStun, StunDuration; }

public struct TaxPowerup : IComponent;

public struct UnteachablesPowerup : IComponent;

public struct WeaknessPowerup : IComponent;

public struct SportsZombiesPowerup : IComponent;

public struct UnstoppableZombiesPowerup : IComponent { public float Cooldown; }

// What they leave on others.

/// <summary>The powerup has done what it does only once.</summary>
public struct PowerupAppliedTag : IComponent;

/// <summary>On a unit that has lost some of its health.</summary>
public struct SluggishZombiesPowerupAppliedTag : IComponent;

/// <summary>On an ability whose crits are weaker.</summary>
public struct WeaknessPowerupCritModification : IComponent;

/// <summary>On a kind of tower that can't be upgraded now.</summary>
public struct TowerUpgradeUnavailable : IComponent;

/// <summary>Sends the target to sleep when its delay is over.</summary>
public struct LazinessEffect : IComponent { public float StunDuration; }

/// <summary>Makes the unit faster, in percent.</summary>
public struct SportsZombiesEffect : IBuff
{
    public float AccelerationPercent { get; set; }
    public readonly bool IsNegative => AccelerationPercent < 0;
}
