/*
 * Makes single numbers from battle components available to trees as float providers. The one-line
 * classes differ only in the component type and the lambda that they pass to FloatReader, and the
 * lambdas only read. The classes with a body choose between two fields or call a method on the
 * entity or component; of these, MarineMoreDamageProvider also changes what it reads.
 * PsyhoBuffANode is the one lambda that calculates: GroupCount includes the Psyho itself, so a
 * BuffPercent of 5 gives 0 for a group of 1 and 5 * (3 - 1) = 10 for a group of 3.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Heroes;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Values that are read from a component of a tower's ability, a hero's skill or a unit. The entity must have the component.

public sealed class AttackIntervalProvider() : FloatReader<AttackInterval>(attack => attack.Interval);

public sealed class BlizzardDamageProvider() : FloatReader<NcBlizzard>(blizzard => blizzard.Damage);

public sealed class BlizzardSlowDownProvider() : FloatReader<NcBlizzard>(blizzard => blizzard.AddSlowDown);

public sealed class BoomAbilityDamageMultiplierProvider() : FloatReader<BoomAbility>(boom => boom.DamageMultiplier);

public sealed class BoomAbilityDelayProvider() : FloatReader<BoomAbility>(boom => boom.DelayBeforeHit);

public sealed class BoomAbilityRadiusAoeProvider() : FloatReader<BoomAbility>(boom => boom.Radius);

public sealed class ClownBigBombChance() : FloatReader<Clown>(clown => clown.NormalizeChanceCreateBigBomb);

public sealed class CosplayerDebuffDurationProvider() : FloatReader<NcCosplayer>(cosplayer => cosplayer.DebuffDuration);

public sealed class CosplayerDebuffValueProvider() : FloatReader<NcCosplayer>(cosplayer => cosplayer.DamageDebuffValue);

public sealed class FarmerTrapLifeTimeProvider() : FloatReader<NcFarmerTrap>(farmer => farmer.TrapLifeTime);

/// <summary>
/// The stun durations of the General, the photographer and the prisoner are fields of three
/// different components, so the provider must match the ability that the entity has.
/// </summary>
public sealed class GeneralStunProvider() : FloatReader<NcGeneral>(general => general.StunDuration);

public sealed class GreenSnakeDotDamageProvider() : FloatReader<NcGreenSnake>(snake => snake.DotDamage);

public sealed class HuntsmanMoreDamage() : FloatReader<NcHuntsman>(huntsman => huntsman.AddDamage);

public sealed class InfectedDoubleCurseChanceProvider() : FloatReader<Infected>(infected => infected.Chance);

public sealed class LadyDamageBuffProvider() : FloatReader<NcLady>(lady => lady.AddDamageValue);

public sealed class MechanicMoreHealthProvider() : FloatReader<NcMechanic>(mechanic => mechanic.UnitHealthMultiplier);

public sealed class MechanicMutagenRewardProvider() : FloatReader<NcMechanic>(mechanic => mechanic.UnitMutagenRewardMultiplier);

/// <summary>
/// Only reads the interval. It shares the MoreDamageByTime component with MarineMoreDamageProvider,
/// but asking for this value doesn't make the bonus grow.
/// </summary>
public sealed class MoreDamageByTimeIntervalProvider() : FloatReader<MoreDamageByTime>(damage => damage.Interval);

public sealed class MoreHealthProvider() : FloatReader<MoreHealth>(health => health.MultiplyStartHealth);

public sealed class MutactusStackFloatProvider() : FloatReader<NcMutactus>(curse => curse.CurrentStack);

/// <summary>
/// The same value by which MaxPathDistance and FirstOnPath rank units, so conditions built on it
/// agree with the order of those selectors.
/// </summary>
public sealed class NormalizePathDistanceProvider() : FloatReader<NormalizedPassedDistance>(distance => distance.NormalizedValue);

public sealed class OperatorRocketCritProvider() : FloatReader<OperatorAbility>(rocket => rocket.CritChance);

public sealed class OperatorRocketDamageProvider() : FloatReader<OperatorAbility>(rocket => rocket.DamageValue);

/// <summary>
/// Comes from a different component than the normalized distance, so a threshold meant for one of
/// the two doesn't fit the other.
/// </summary>
public sealed class PassedDistanceProvider() : FloatReader<PassedDistance>(distance => distance.Distance);

/// <summary>
/// Gives the decrease by itself. PhotographStunChanceProvider returns StunChance without
/// subtracting it, so a tree that needs the reduced chance must combine the two.
/// </summary>
public sealed class PhotographStunChanceDecreaseProvider() : FloatReader<NcPhotographer>(photographer => photographer.StunChanceDecrease);

public sealed class PhotographStunChanceProvider() : FloatReader<NcPhotographer>(photographer => photographer.StunChance);

public sealed class PhotographStunDurationProvider() : FloatReader<NcPhotographer>(photographer => photographer.StunDuration);

public sealed class PortalChanceProvider() : FloatReader<NcConjurer>(conjurer => conjurer.PortalChance);

public sealed class PrisonerStunDurationProvider() : FloatReader<NcPrisoner>(prisoner => prisoner.StunDuration);

/// <summary>The damage bonus of a Psyho. It grows with every other Psyho in its group.</summary>
public sealed class PsyhoBuffANode() : FloatReader<NcPsyho>(psyho => psyho.BuffPercent * (psyho.GroupCount - 1));

public sealed class RatcatcherTrapLifeTimeProvider() : FloatReader<NcRatcatcher>(ratcatcher => ratcatcher.LifeTime);

public sealed class RumboSecondPhaseDurationProvider() : FloatReader<NcRumbo>(rumbo => rumbo.SecondPhaseStrongDuration);

public sealed class RumboWeakTimeProvider() : FloatReader<NcRumbo>(rumbo => rumbo.ThirdPhaseWeakDuration);

public sealed class ShamanInspirationDurationProvider() : FloatReader<NcShaman>(shaman => shaman.ShamanInspirationDuration);

public sealed class ShamanBuffDurationFloatProvider() : FloatReader<NcShaman>(shaman => shaman.ShamanBuffDuration);

/// <summary>
/// The health at the start, not what is left after hits. MaxHealth compares the same field if
/// IsByStartValue is set.
/// </summary>
public sealed class StartHealthProvider() : FloatReader<HealthValue>(health => health.StartValue);

public sealed class TimeComponentProvider() : FloatReader<TimeComponent>(time => time.Value);

public sealed class TomahawkBoostPhaseDurationProvider() : FloatReader<NcTomahawk>(tomahawk => tomahawk.BoostPhaseDuration);

/// <summary>
/// Reads the separate TrapLifeTime component, while the providers for the farmer and the ratcatcher
/// read NcFarmerTrap and NcRatcatcher. They can't be swapped without also changing the entity that
/// is passed in.
/// </summary>
public sealed class TrapLifeTimeProvider() : FloatReader<TrapLifeTime>(trap => trap.Value);

/// <summary>The base damage of an ability or a hit.</summary>
public sealed class DamageValueProvider : IFloatValueProvider
{
    /// <summary>Whether it is the physical damage. If false, it is the elemental one.</summary>
    public bool IsPhysical { get; init; } = true;

    /// <summary>
    /// Both amounts are in the same component and are never added together. With 40 physical and 10
    /// elemental damage, the default gives 40, and IsPhysical = false gives 10.
    /// </summary>
    public float GetValue(Entity entity) =>
        IsPhysical ? entity.Get<NcDamageValue>().PhysicalDamage : entity.Get<NcDamageValue>().ElementalDamage;
}

public sealed class HeroSkillCooldownRemainingTimeProvider : IFloatValueProvider
{
    public float GetValue(Entity entity) => entity.GetReloadTimeLeft();
}

/// <summary>The Marine's damage bonus that grows with time. It grows by one step each time a tree asks for it.</summary>
public sealed class MarineMoreDamageProvider : IFloatValueProvider
{
    /// <summary>
    /// Reading has a side effect: Grow works on the entity's own component, so the next call starts
    /// from the grown state. Two nodes that ask for the same entity advance it by two steps. A tree
    /// that needs the bonus several times should ask once and keep the result.
    /// </summary>
    public float GetValue(Entity entity) => entity.Get<MoreDamageByTime>().Grow();
}
