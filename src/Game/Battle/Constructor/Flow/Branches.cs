using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Flow;

public sealed class IfPredictorSNodeConfig : IfNodeConfig<IfPredictorSNode>
{
    public required IPredictorEntity PredictorEntity { get; init; }
}

public sealed class IfPredictorSNode : IfNode<IfPredictorSNodeConfig>
{
    protected override bool Holds(Entity? entity, out Entity? next)
    {
        next = entity;
        // A flow of the battle may start without an entity; what it asks then (the mode, a chance) needs none.
        return Config.PredictorEntity.Apply(entity!, null);
    }
}

/// <summary>Goes on when the selector finds a living entity.</summary>
public sealed class IfSelectorSNodeConfig : IfNodeConfig<IfSelectorSNode>
{
    public required ISelector Selector { get; init; }

    /// <summary>The children work on the selected entity.</summary>
    public bool ChangeContext { get; init; }

    /// <summary>Both entities get a link to each other.</summary>
    public bool UseHitTempEntity { get; init; }
}

public sealed class IfSelectorSNode : IfNode<IfSelectorSNodeConfig>
{
    protected override bool Holds(Entity? entity, out Entity? next)
    {
        next = entity;
        var selected = Config.Selector.GetEntity(entity!);
        if (!selected.IsValid()) return false;

        if (Config.UseHitTempEntity)
        {
            entity!.Set(new HitTargetTemp { Entity = selected });
            selected.Set(new HitTargetTemp { Entity = entity });
        }
        if (Config.ChangeContext) next = selected;
        return true;
    }
}

/// <summary>Performs the one child that has the number, counted from 0, or none.</summary>
public sealed class SwitchByIntNodeConfig : NodeConfig<SwitchByIntNode>
{
    public required IIntValueProvider KeyIntValueProvider { get; init; }
}

public sealed class SwitchByIntNode : ActionNode<SwitchByIntNodeConfig>
{
    protected override void ChildrenPerform(Entity entity)
    {
        var index = Config.KeyIntValueProvider.GetValue(entity);
        if ((uint)index < (uint)Children.Count) Children[index].Perform(entity);
    }
}

/// <summary>Several steps where one is expected.</summary>
public sealed class ManyNodeConfig : NodeConfig<ManyNode>;
