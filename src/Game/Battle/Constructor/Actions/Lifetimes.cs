using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Ends the entity with this frame, or with the next.</summary>
public sealed class SetClearEntityANodeConfig : ActionNodeConfig
{
    /// <summary>Whether the entity ends with the next frame, so that every system sees it once more.</summary>
    public bool IsNeedWaitFrame { get; init; }

    protected override void Act(Entity entity)
    {
        entity.Set<ClearEntity>();
        if (IsNeedWaitFrame) entity.Set<WaitFrame>();
    }
}

/// <summary>Ends the entity after a number of seconds.</summary>
public sealed class SetClearEntityTimerANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new ClearEntityTimer { LastTimeAlive = FloatValueProvider.GetValue(entity) });
}

/// <summary>Sets how many seconds before the entity's end its <see cref="BeforeClearEntityTimerEffect"/> begins to run.</summary>
public sealed class SetBeforeClearEntityTimeANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new NcBeforeClearEntityTime { Time = FloatValueProvider.GetValue(entity) });
}

/// <summary>Adds a tree to one of the entity's hooks. If the entity doesn't have the hook yet, it gets it.</summary>
public sealed class AddToEffectANodeConfig<TEffect> : HoldingNodeConfig where TEffect : struct, IEffect
{
    public required NodeConfig AddNodeConfig { get; init; }

    /// <summary>Whether the tree replaces one in the hook that begins with a step of the same class.</summary>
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
