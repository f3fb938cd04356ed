using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of values that are read from a component of another entity, which must have it.</summary>
public abstract class RedirectedFloatReader<T> : IFloatValueProvider where T : struct, IComponent
{
    /// <summary>The entity with the component. If null, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    public float GetValue(Entity entity) => Read(EntityProvider.GetEntityOr(entity).Get<T>());

    protected abstract float Read(in T component);
}

/// <summary>How many seconds remain until the entity ends.</summary>
public sealed class ClearEntityTimerProvider : RedirectedFloatReader<ClearEntityTimer>
{
    protected override float Read(in ClearEntityTimer timer) => timer.LastTimeAlive;
}

/// <summary>How many seconds remain until a tower is removed.</summary>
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

    protected override float Read(in SheriffAbility sheriff) => NumberPhase switch
    {
        2 => sheriff.DurationPhaseTwo,
        3 => sheriff.DurationPhaseThree,
        _ => sheriff.DurationPhaseOne,
    };
}

/// <summary>The Annihilator's damage bonus. It grows with each hit on the same unit, up to a maximum.</summary>
public sealed class AnnihilatorStackDamage : RedirectedFloatReader<AnnihilatorAbility>
{
    protected override float Read(in AnnihilatorAbility annihilator) =>
        Math.Min(annihilator.DamageIncreaseOnOneTarget * annihilator.HitsStack, annihilator.CapDamageIncreaseOnOneTarget);
}

/// <summary>Base class of values that are read from a component of another entity, if that has it.</summary>
/// <param name="otherwise">The value if the entity lacks the component or has ended.</param>
public abstract class OptionalFloatReader<T>(Func<T, float> read, float otherwise = 0) : IFloatValueProvider where T : struct, IComponent
{
    /// <summary>The entity with the component. If null, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    public float GetValue(Entity entity) => EntityProvider.TryGetComponent<T>(entity, out var component) ? read(component) : otherwise;
}

public sealed class AOERadiusFloatProvider() : OptionalFloatReader<AOERadius>(area => area.Radius, GameConstants.AoeRadius);

public sealed class ArmorValueProvider() : OptionalFloatReader<Armor>(armor => armor.ArmorValue);

public sealed class HealthValueProvider() : OptionalFloatReader<HealthValue>(health => health.Value);

public sealed class TechbarbarianMoreDamageBuffPhase() : OptionalFloatReader<NcTechbarbarian>(barbarian => barbarian.DamageBuffCoefficient);

public sealed class TechbarbarianMoreDamageToRareAndBoss() : OptionalFloatReader<NcTechbarbarian>(barbarian => barbarian.DamageRareAndBossCoefficient);
