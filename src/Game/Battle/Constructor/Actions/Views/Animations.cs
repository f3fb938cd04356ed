using Corvane.Battle.Components;
using Corvane.Battle.View.Board;
using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Constructor;

/// <summary>Something that <see cref="RunAnimationANodeConfig"/> does with the animator of a visual effect.</summary>
public interface IAnimatorPerformer : ISource
{
    void Apply(Animator animator, Entity entity);
}

/// <summary>Sets a bool of the animator to the answer of a condition.</summary>
public sealed class SetBoolPerformer : IAnimatorPerformer
{
    public required IPredictorEntity PredictorEntity { get; init; }
    /// <summary>The condition's second entity. If null, it is the current one.</summary>
    public IEntityProvider? OtherEntity { get; init; }
    /// <summary>The name of the bool.</summary>
    public required IStringProvider StringProvider { get; init; }

    public void Apply(Animator animator, Entity entity) =>
        animator.SetBool(StringProvider.GetString(entity), PredictorEntity.Apply(entity, OtherEntity.GetValidEntity(entity)));
}

public sealed class TriggerPerformer : IAnimatorPerformer
{
    public required string TriggerKey { get; init; }

    public void Apply(Animator animator, Entity entity) => animator.SetTrigger(TriggerKey);
}

/// <summary>Controls the animator of a visual effect.</summary>
public sealed class RunAnimationANodeConfig : ActionNodeConfig
{
    public required IAnimatorPerformer Performer { get; init; }

    protected override void Act(Entity entity) => Performer.Apply(entity.Get<AnimatorLink>().Animator, entity);
}

/// <summary>Starts the attack animation of a tower, but only once for each shot.</summary>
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

/// <summary>Sets a trigger of a tower's animator.</summary>
public sealed class RunTowerAnimationANodeConfig : ActionNodeConfig
{
    /// <summary>The tower, or one of its abilities. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    public required string Key { get; init; }

    protected override void Act(Entity entity) => EntityProvider.GetValidEntity(entity).Get<TowerAnimatorLink>().Animator.SetTrigger(Key);
}

/// <summary>Sets a trigger of the entity's animator, whichever kind of animator it is.</summary>
public sealed class SetAnimationTriggerANodeConfig : ActionNodeConfig
{
    public required string TriggerName { get; init; }

    protected override void Act(Entity entity) => entity.Set(new SetAnimationTrigger { Trigger = TriggerName });
}

/// <summary>Sets a trigger or a bool of a unit's animator. If the unit isn't shown, the children are skipped.</summary>
public sealed class UnitAnimationANodeConfig : ActionNodeConfig
{
    /// <summary>The unit. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    public required string AnimationKey { get; init; }

    /// <summary>The value of the bool. If null, <see cref="AnimationKey"/> is a trigger.</summary>
    public bool? Value { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!EntityProvider.TryGetComponent<UnitAnimatorLink>(entity, out var link) || !link.Animator.IsAlive) return null;
        if (Value is { } value) link.Animator.SetBool(AnimationKey, value);
        else link.Animator.SetTrigger(AnimationKey);
        return entity;
    }
}

/// <summary>Shows the shadow of a shot that flies in an arc. The shot must already have its scene object.</summary>
public sealed class ShowShadowANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<TransformComponent>().Transform.Object.Get<ShotView>()?.ShowShadow(entity);
}
