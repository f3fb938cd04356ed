using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class IfPredictorSNodeConfig : IfNodeConfig
{
    public required IPredictorEntity PredictorEntity { get; init; }

    protected override bool Holds(Entity? entity, out Entity? next)
    {
        next = entity;
        // A flow of the battle may start without an entity; what it asks then (the mode, a chance) needs none.
        return PredictorEntity.Apply(entity!, null);
    }
}

/// <summary>Goes on when the selector finds a living entity.</summary>
public sealed class IfSelectorSNodeConfig : IfNodeConfig
{
    public required ISelector Selector { get; init; }

    /// <summary>The children work on the selected entity.</summary>
    public bool ChangeContext { get; init; }

    /// <summary>Both entities get a link to each other.</summary>
    public bool UseHitTempEntity { get; init; }

    protected override bool Holds(Entity? entity, out Entity? next)
    {
        next = entity;
        var selected = Selector.GetEntity(entity!);
        if (!selected.IsValid()) return false;

        if (UseHitTempEntity) entity!.LinkWith(selected);
        if (ChangeContext) next = selected;
        return true;
    }
}

/// <summary>Performs the one child that has the number, counted from 0, or none.</summary>
public sealed class SwitchByIntNodeConfig : ActionNodeConfig
{
    public required IIntValueProvider KeyIntValueProvider { get; init; }

    protected override void ChildrenPerform(Entity entity, NodeList children)
    {
        var index = KeyIntValueProvider.GetValue(entity);
        if ((uint)index < (uint)children.Count) children[index].Perform(entity);
    }
}

/// <summary>Several steps where one is expected.</summary>
public sealed class ManyNodeConfig : ActionNodeConfig;
