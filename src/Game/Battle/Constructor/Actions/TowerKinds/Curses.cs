using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Battle.Towers;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Adds stacks of the Mutactus curse to the target. However many there are, the curse hurts the target at the same interval.</summary>
public sealed class ApplyMutactusDotCurseANodeConfig : HoldingNodeConfig
{
    private const float Interval = 0.4f;

    /// <summary>The tree that runs on the target each time the curse hurts it.</summary>
    public required NodeConfig EachTick { get; init; }
    public int AddStackCount { get; init; }

    protected override NodeConfig Held => EachTick;

    protected override Entity? SelfPerform(Entity? entity, Node held)
    {
        if (entity!.Get<TargetEntity>().Target is not { } target) return null;
        MutactusHelper.MergeNcMutactusData(entity, AddStackCount, target);
        if (target.GetDelayEffectData<MutactusDelayEffectData>() is not null) return entity;

        target.AddDelayEffect(new()
        {
            StartDelay = Interval,
            RepeatCount = int.MaxValue,
            Data = new MutactusDelayEffectData { TowerTypeId = entity.Has<TowerTypeId>() ? entity.Get<TowerTypeId>().Id : -1 },
            Node = held,
        });
        return entity;
    }
}

/// <summary>Adds stacks of the Mutactus curse to the target, which will explode when it ends.</summary>
public sealed class ApplyMutactusExplosionCurseANodeConfig : HoldingNodeConfig
{
    /// <summary>The tree that runs on the target when it ends.</summary>
    public required NodeConfig Explosion { get; init; }
    public int AddStackCount { get; init; }

    protected override NodeConfig Held => Explosion;

    protected override Entity? SelfPerform(Entity? entity, Node held)
    {
        if (entity!.Get<TargetEntity>().Target is not { } target) return null;
        MutactusHelper.MergeNcMutactusData(entity, AddStackCount, target);
        target.Set(new MutactusExplosionCurseEffect { Node = held });
        return entity;
    }
}

/// <summary>Copies the Mutactus curse with its explosion from the entity's source to its target.</summary>
public sealed class CopyMutactusExplosionCurseANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        var (source, target) = (entity.Get<SourceEntity>().Source, entity.Get<TargetEntity>().Target!);
        target.SetComponentFromEntity<MutactusExplosionCurseEffect>(source);
        target.SetComponentFromEntity<NcMutactus>(source);
    }
}

/// <summary>Removes the poison of all Green Snakes from a unit. If the unit isn't poisoned, the children are skipped.</summary>
public sealed class TryRemoveGreenSnakePoisonANodeConfig : ActionNodeConfig
{
    private Filter _poisons = null!, _snakes = null!;

    protected override void OnBuild(IBuildContext context)
    {
        _poisons = context.Filter.With<NcGreenSnake>().With<DelayEffects>().With<TargetEntity>().Without<AbilityTag>().Without<ClearEntity>().Build();
        _snakes = context.Filter.With<NcGreenSnake>().With<AbilityTag>().With<EntityCollection>().Without<ClearEntity>().Build();
    }

    protected override Entity? Next(Entity entity)
    {
        var isPoisoned = false;
        foreach (var poison in _poisons)
        {
            if (poison.Get<TargetEntity>().Target != entity) continue;
            poison.Set<ClearEntity>();
            isPoisoned = true;
        }
        if (!isPoisoned) return null;
        foreach (var snake in _snakes) snake.Get<EntityCollection>().Data?.Remove(entity);
        return entity;
    }
}
