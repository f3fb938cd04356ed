/*
 * Supplies float values for an entity to whatever evaluates an IFloatValueProvider. Many providers
 * read one component: those built on RedirectedFloatReader expect it to be there, while those
 * built on OptionalFloatReader fall back to a fixed number. The rest read a config or pass the
 * entity on to a helper such as PropsModificator. Where a config is looked up by id, OnBuild has
 * to run before GetValue. MarineMoreDamageProvider also writes to the component it reads, so the
 * number of calls matters there.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Heroes;
using Corvane.Battle.Weapons;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Providers;

public sealed class DamageValueProvider : IFloatValueProvider
{
    /// <summary>Otherwise the elemental damage.</summary>
    public bool IsPhysical { get; init; } = true;

    public float GetValue(Entity entity) =>
        IsPhysical ? entity.Get<NcDamageValue>().PhysicalDamage : entity.Get<NcDamageValue>().ElementalDamage;
}

/// <summary>A value that another entity may hold.</summary>
public abstract class RedirectedFloatReader<T> : IFloatValueProvider where T : struct, IComponent
{
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>
    /// Get is called without a test, so the chosen entity must be valid and hold T.
    /// OptionalFloatReader is the base for components that may be missing.
    /// </summary>
    public float GetValue(Entity entity) => Read(EntityProvider.GetEntityOr(entity).Get<T>());

    protected abstract float Read(in T component);
}

public sealed class ClearEntityTimerProvider : RedirectedFloatReader<ClearEntityTimer>
{
    protected override float Read(in ClearEntityTimer timer) => timer.LastTimeAlive;
}

public sealed class RemoveTowerRequestDelayProvider : RedirectedFloatReader<RemoveTowerRequest>
{
    protected override float Read(in RemoveTowerRequest request) => request.PerformDelay;
}

public sealed class ClownBombLifeTime : RedirectedFloatReader<Clown>
{
    public bool BigBomb { get; init; }

    protected override float Read(in Clown clown) => BigBomb ? clown.BigBombLifeTime : clown.BombLifeTime;
}

public sealed class SheriffPhaseDuration : RedirectedFloatReader<SheriffAbility>
{
    public required int NumberPhase { get; init; }

    /// <summary>
    /// Phase one doubles as the default: 1, but also 0 or 4, gives DurationPhaseOne, so an unknown
    /// number raises no error.
    /// </summary>
    protected override float Read(in SheriffAbility sheriff) => NumberPhase switch
    {
        2 => sheriff.DurationPhaseTwo,
        3 => sheriff.DurationPhaseThree,
        _ => sheriff.DurationPhaseOne,
    };
}

/// <summary>More for each hit on the same unit, up to the maximum.</summary>
public sealed class AnnihilatorStackDamage : RedirectedFloatReader<AnnihilatorAbility>
{
    /// <summary>
    /// The cap limits the product, not the number of hits. With 5 per hit and a cap of 12, two hits
    /// give 10 and three give 12 instead of 15.
    /// </summary>
    protected override float Read(in AnnihilatorAbility annihilator) =>
        Math.Min(annihilator.DamageIncreaseOnOneTarget * annihilator.HitsStack, annihilator.CapDamageIncreaseOnOneTarget);
}

/// <summary>A value that an entity need not have.</summary>
public abstract class OptionalFloatReader<T>(Func<T, float> read, float otherwise = 0) : IFloatValueProvider where T : struct, IComponent
{
    public IEntityProvider? EntityProvider { get; init; }

    public float GetValue(Entity entity) => EntityProvider.TryGetComponent<T>(entity, out var component) ? read(component) : otherwise;
}

/// <summary>
/// Without the component the radius is GameConstants.AoeRadius, not the 0 that the other readers
/// below fall back to.
/// </summary>
public sealed class AOERadiusFloatProvider() : OptionalFloatReader<AOERadius>(area => area.Radius, GameConstants.AoeRadius);

public sealed class ArmorValueProvider() : OptionalFloatReader<Armor>(armor => armor.ArmorValue);

public sealed class HealthValueProvider() : OptionalFloatReader<HealthValue>(health => health.Value);

public sealed class TechbarbarianMoreDamageBuffPhase() : OptionalFloatReader<NcTechbarbarian>(barbarian => barbarian.DamageBuffCoefficient);

public sealed class TechbarbarianMoreDamageToRareAndBoss() : OptionalFloatReader<NcTechbarbarian>(barbarian => barbarian.DamageRareAndBossCoefficient);

public sealed class UnitConfigSpeedProvider : IFloatValueProvider
{
    public required UnitConfig UnitConfig { get; init; }

    public float GetValue(Entity entity) => UnitConfig.Speed;
}

public sealed class VfxConfigTimeLife : IFloatValueProvider
{
    /// <summary>
    /// Looked up once in OnBuild and null until then, so GetValue can't be used earlier.
    /// </summary>
    private VfxConfig _config = null!;

    public required string VfxId { get; init; }

    public void OnBuild(IBuildContext context) => _config = context.GetVfx(VfxId);

    public float GetValue(Entity entity) => _config.LifeTime;
}

/// <summary>What the team's bonus makes of a stun: a factor on its time.</summary>
public sealed class ModifiedStunDurationProvider : IFloatValueProvider
{
    public float GetValue(Entity entity) => PropsModificator.GetStunDurationModificator(entity);
}

public sealed class HeroSkillCountDownTimeProvider : IFloatValueProvider
{
    public required HeroConfig HeroConfig { get; init; }

    public float GetValue(Entity entity) => PropsModificator.GetModifiedHeroSkillReloadTime(entity, HeroConfig.AbilityReloadTime);
}

public sealed class HeroSkillCooldownRemainingTimeProvider : IFloatValueProvider
{
    public float GetValue(Entity entity) => entity.GetReloadTimeLeft();
}

/// <summary>The Marine's growing damage. Each time it is asked, it grows by one step.</summary>
public sealed class MarineMoreDamageProvider : IFloatValueProvider
{
    public float GetValue(Entity entity)
    {
        // The ref makes the assignment below change the component itself. On a copy the growth
        // would be lost, and each call would return the same value.
        ref var damage = ref entity.Get<MoreDamageByTime>();
        // The step is added before the value is returned, so the first call already includes it.
        // From 10, with a step of 4 and a maximum of 12, 14 is cut to 12. The floor of 0 is
        // applied last and so wins even over a negative maximum.
        return damage.CurrentPercent = Math.Max(Math.Min(damage.CurrentPercent + damage.DeltaPercent, damage.MaxPercent), 0);
    }
}
