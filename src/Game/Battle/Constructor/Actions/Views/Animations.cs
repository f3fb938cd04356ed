using Corvane.Battle.Components;
using Corvane.Battle.View.Board;
using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Constructor;

/// <summary>What is done with the animator of a visual effect.</summary>
public interface IAnimatorPerformer : ISource
{
    void Apply(Animator animator, Entity entity);
}

/// <summary>Tells the animator whether a condition holds.</summary>
public sealed class SetBoolPerformer : IAnimatorPerformer
{
    public required IPredictorEntity PredictorEntity { get; init; }
    public IEntityProvider? OtherEntity { get; init; }
    public required IStringProvider StringProvider { get; init; }

    public void Apply(Animator animator, Entity entity) =>
        animator.SetBool(StringProvider.GetString(entity), PredictorEntity.Apply(entity, OtherEntity.GetValidEntity(entity)));
}

public sealed class TriggerPerformer : IAnimatorPerformer
{
    public required string TriggerKey { get; init; }

    public void Apply(Animator animator, Entity entity) => animator.SetTrigger(TriggerKey);
}

public sealed class RunAnimationANodeConfig : ActionNodeConfig
{
    public required IAnimatorPerformer Performer { get; init; }

    protected override void Act(Entity entity) => Performer.Apply(entity.Get<AnimatorLink>().Animator, entity);
}

/// <summary>Lets the tower raise its weapon, once for each shot.</summary>
public sealed class RunAttackTowerAnimationANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        ref var shot = ref entity.Get<PrepareShotAnimationCache>();
        if (shot.CalledAttackTrigger) return;
        shot.CalledAttackTrigger = true;
        entity.Get<TowerAnimatorLink>().Animator.StartAttack();
    }
}

public sealed class RunTowerAnimationANodeConfig : ActionNodeConfig
{
    public IEntityProvider? EntityProvider { get; init; }
    public required string Key { get; init; }

    protected override void Act(Entity entity) => EntityProvider.GetValidEntity(entity).Get<TowerAnimatorLink>().Animator.SetTrigger(Key);
}

/// <summary>Asks for an animation of whatever the entity shows.</summary>
public sealed class SetAnimationTriggerANodeConfig : ActionNodeConfig
{
    public required string TriggerName { get; init; }

    protected override void Act(Entity entity) => entity.Set(new SetAnimationTrigger { Trigger = TriggerName });
}

/// <summary>Without a unit that is shown the branch ends.</summary>
public sealed class UnitAnimationANodeConfig : ActionNodeConfig
{
    public IEntityProvider? EntityProvider { get; init; }
    public required string AnimationKey { get; init; }

    /// <summary>Sets a state instead of a trigger.</summary>
    public bool? Value { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!EntityProvider.TryGetComponent<UnitAnimatorLink>(entity, out var link) || !link.Animator.IsAlive) return null;
        if (Value is { } value) link.Animator.SetBool(AnimationKey, value);
        else link.Animator.SetTrigger(AnimationKey);
        return entity;
    }
}

/// <summary>For a shot in an arc, once it is shown.</summary>
public sealed class ShowShadowANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<TransformComponent>().Transform.Object.Get<ShotView>()?.ShowShadow(entity);
}
