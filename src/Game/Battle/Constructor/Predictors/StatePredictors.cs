using Corvane.Battle.Components;
using Corvane.Battle.Weapons;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class IsHealthMoreZero : IPredictorEntity
{
    public required IEntityProvider EntityProvider { get; init; }
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        EntityProvider.TryGetComponent<HealthValue>(AsOtherEntity ? otherEntity : entity, out var health) && health.Value > 0;
}

public sealed class IsHasDamageModificator() : ComponentPredictor<DamageModificator>;

public sealed class IsHasDamageValue() : ComponentPredictor<NcDamageValue>;

public sealed class WaitFramePerformAbilityFlagPredictor() : ComponentPredictor<PerformedAbilityFlag>(flag => flag.WaitFrame);

public sealed class HasPrepareShotAnimationCache() : ComponentPredictor<PrepareShotAnimationCache>;

/// <summary>The shot waits for the moment of the attack's animation at which it leaves the weapon.</summary>
public sealed class IsNeedWaitAnimationShotTrigger : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var delay = entity.Get<TowerAnimatorLink>().Animator.DefaultCreateProjectileDelay;
        var interval = entity.Get<AttackInterval>().BaseInterval;
        if (entity.Has<AttackTimeModificator>()) interval = PropsModificator.GetTime(interval, entity.Get<AttackTimeModificator>());
        return delay < interval && (!entity.Has<PrepareShotAnimationCache>() || entity.Get<PrepareShotAnimationCache>().Time < delay);
    }
}

public sealed class HasNotInEntityCollection : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.Get<EntityCollection>().Data?.Contains(otherEntity!) != true;
}

/// <summary>A chain has not yet hit the other entity.</summary>
public sealed class HasNotTouchVisited : IPredictorEntity
{
    public IEntityProvider? ToChainVisitedProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        ToChainVisitedProvider.TryGetComponent<ChainVisited>(entity, out var chain) && chain.Visited?.Contains(otherEntity!) != true;
}

/// <summary>A chain may go on.</summary>
public sealed class NotLimitChainVisited : IPredictorEntity
{
    public required IEntityProvider EntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var subject = AsOtherEntity ? otherEntity! : entity;
        return EntityProvider.TryGetComponent<ChainVisited>(subject, out var chain) && chain.Count < IntValueProvider.GetValue(subject);
    }
}

public sealed class UnitTypePredictor : IPredictorEntity
{
    public required HashSet<EUnitType> Types { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => Types.Contains(entity.Get<UnitConfigLink>().Config.UnitType);
}
