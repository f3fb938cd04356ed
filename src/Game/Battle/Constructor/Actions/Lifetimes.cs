using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Ends the entity with this frame, or the next.</summary>
public sealed class SetClearEntityANodeConfig : ActionNodeConfig
{
    public bool IsNeedWaitFrame { get; init; }

    protected override void Act(Entity entity)
    {
        entity.Set<ClearEntity>();
        if (IsNeedWaitFrame) entity.Set<WaitFrame>();
    }
}

public sealed class SetClearEntityTimerANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new ClearEntityTimer { LastTimeAlive = FloatValueProvider.GetValue(entity) });
}

/// <summary>How long before its timed end the entity begins its last moments.</summary>
public sealed class SetBeforeClearEntityTimeANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new NcBeforeClearEntityTime { Time = FloatValueProvider.GetValue(entity) });
}

/// <summary>Adds a tree to one of the entity's hooks, which gets the hook if it has none.</summary>
public sealed class AddToEffectANodeConfig<TEffect> : HoldingNodeConfig where TEffect : struct, IEffect
{
    public required NodeConfig AddNodeConfig { get; init; }

    /// <summary>Takes the place of a tree of the same kind, if there is one.</summary>
    public bool Replace { get; init; }

    protected override NodeConfig Held => AddNodeConfig;

    protected override Entity? SelfPerform(Entity? entity, Node held)
    {
        if (entity is null) return null;
        if (!entity.Has<TEffect>()) entity.Set(new TEffect { Node = new ManyNode() });
        var tree = entity.Get<TEffect>().Node;
        if (!Replace || !tree.Any(node => node.TryReplaceChildSameData(held))) tree.Children.Add(held);
        return entity;
    }
}
