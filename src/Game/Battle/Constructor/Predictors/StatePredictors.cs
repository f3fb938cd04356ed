using Corvane.Battle.Components;
using Corvane.Battle.Weapons;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class IsHealthMoreZero : IPredictorEntity
{
    public required IEntityProvider EntityProvider { get; init; }
    /// <summary>Whether to start from the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        EntityProvider.TryGetComponent<HealthValue>(AsOtherEntity ? otherEntity : entity, out var health) && health.Value > 0;
}

public sealed class IsHasDamageModificator() : ComponentPredictor<DamageModificator>;

public sealed class IsHasDamageValue() : ComponentPredictor<NcDamageValue>;

public sealed class WaitFramePerformAbilityFlagPredictor() : ComponentPredictor<PerformedAbilityFlag>(flag => flag.WaitFrame);

/// <summary>Whether the tower is already raising its weapon for the next shot.</summary>
public sealed class HasPrepareShotAnimationCache() : ComponentPredictor<PrepareShotAnimationCache>;

/// <summary>Whether a shot must still wait for the moment of the attack animation at which it leaves the weapon.</summary>
public sealed class IsNeedWaitAnimationShotTrigger : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var delay = entity.Get<TowerAnimatorLink>().Animator.DefaultCreateProjectileDelay;
        var interval = entity.Get<AttackInterval>().Interval;
        if (entity.Has<AttackTimeModificator>()) interval = PropsModificator.GetTime(interval, entity.Get<AttackTimeModificator>());
        return delay < interval && (!entity.Has<PrepareShotAnimationCache>() || entity.Get<PrepareShotAnimationCache>().Time < delay);
    }
}

/// <summary>Whether the condition's second entity isn't in the <see cref="EntityCollection"/> of the current one.</summary>
public sealed class HasNotInEntityCollection : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.Get<EntityCollection>().Data?.Contains(otherEntity!) != true;
}

/// <summary>Whether a chain hasn't hit the condition's second entity yet. False if there is no chain.</summary>
public sealed class HasNotTouchVisited : IPredictorEntity
{
    /// <summary>The entity with the chain's <see cref="ChainVisited"/>. If null, it is the current one.</summary>
    public IEntityProvider? ToChainVisitedProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        ToChainVisitedProvider.TryGetComponent<ChainVisited>(entity, out var chain) && chain.Visited?.Contains(otherEntity!) != true;
}

/// <summary>Whether a chain may go on, because it has hit fewer units than <see cref="IntValueProvider"/> says.</summary>
public sealed class NotLimitChainVisited : IPredictorEntity
{
    /// <summary>The entity with the chain's <see cref="ChainVisited"/>.</summary>
    public required IEntityProvider EntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }
    /// <summary>Whether to start from the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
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
