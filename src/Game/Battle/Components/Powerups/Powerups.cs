using Corvane.Config.Coop;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>A powerup: a rule that helps or hinders both players during one round of a co-op battle. A second component says what it does.</summary>
public struct Powerup : IComponent { public PowerupKind Kind; }

/// <summary>Request to end all powerups, made when a new round begins.</summary>
public struct ClearPowerupsRequest : IComponent;

/// <summary>Request to draw a good and a bad powerup for the new round.</summary>
public struct PickPowerupsRequest : IComponent;

/// <summary>The powerups that are still to be drawn. Only when a queue is empty, all of its kind are shuffled into it again.</summary>
public struct PickPowerupsQueues : IComponent { public Queue<PowerupKind> Buffs, Debuffs; }

/// <summary>Request to start the two drawn powerups. It has a <see cref="Delay"/> until the roulette has stopped.</summary>
public struct InitializePowerupsRequest : IComponent { public PowerupKind Buff, Debuff; }

/// <summary>On the entity of the battle: the powerups that were drawn for a round, for the roulette that shows them.</summary>
public struct CoopModificationRouletteData : IComponent
{
    public PowerupKind Buff, Debuff;
    public int Round;
}

// Good powerups.

/// <summary>Units pay more mana when they are killed.</summary>
public struct BurstOfManaPowerup : IComponent;

/// <summary>Some merges raise the tier by two.</summary>
public struct WildGrowthPowerup : IComponent;

/// <summary>All towers do more damage while there are many units on the road.</summary>
public struct AllTogetherPowerup : IComponent;

/// <summary>Marks an <see cref="AllTogetherPowerup"/> while there are enough units for it.</summary>
public struct AllTogetherActiveFlag : IComponent;

/// <summary>Every few seconds a unit with a bomb comes along each road. The times count only while a wave sends units.</summary>
public struct MoreExpensivePowerup : IComponent { public float Delay, Cooldown; }

/// <summary>Gives both sides mana once.</summary>
public struct ManaEmissionPowerup : IComponent;

/// <summary>Doubles the mana of both sides once.</summary>
public struct DepositPowerup : IComponent;

/// <summary>Raises some towers of both sides by one tier once.</summary>
public struct GuidancePowerup : IComponent;

/// <summary>All units have less health.</summary>
public struct SluggishZombiesPowerup : IComponent;

// Bad powerups.

/// <summary>All towers do less damage.</summary>
public struct FatiguePowerup : IComponent;

/// <summary>Some merges don't raise the tier.</summary>
public struct FailurePowerup : IComponent;

/// <summary>New towers fall asleep for some seconds.</summary>
public struct LazinessPowerup : IComponent { public float DelayBeforeStun, StunDuration; }

/// <summary>Units pay less mana when they are killed.</summary>
public struct TaxPowerup : IComponent;

/// <summary>Towers can't be upgraded, and their skills can't be used.</summary>
public struct UnteachablesPowerup : IComponent;

/// <summary>Critical hits do less damage.</summary>
public struct WeaknessPowerup : IComponent;

/// <summary>All units are faster.</summary>
public struct SportsZombiesPowerup : IComponent;

/// <summary>Every few seconds all units lose the negative effects that towers have given them.</summary>
public struct UnstoppableZombiesPowerup : IComponent { public float Cooldown; }

// What powerups leave on entities.

/// <summary>Marks a powerup that works only once and has done so.</summary>
public struct PowerupAppliedTag : IComponent;

/// <summary>Marks a unit that has lost health to the <see cref="SluggishZombiesPowerup"/>.</summary>
public struct SluggishZombiesPowerupAppliedTag : IComponent;

/// <summary>Marks an ability whose critical hits do less damage because of the <see cref="WeaknessPowerup"/>.</summary>
public struct WeaknessPowerupCritModification : IComponent;

/// <summary>Marks the entity that stands for a kind of tower while the kind can't be upgraded or use its skill.</summary>
public struct TowerUpgradeUnavailable : IComponent;

/// <summary>Request to put a tower to sleep for some seconds, once the <see cref="Delay"/> of the request is over.</summary>
public struct LazinessEffect : IComponent { public float StunDuration; }

/// <summary>A buff that makes a unit faster, in percent.</summary>
public struct SportsZombiesEffect : IBuff
{
    public float AccelerationPercent { get; set; }
    public readonly bool IsNegative => AccelerationPercent < 0;
}
