using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Runs its children if a condition holds, and otherwise its <see cref="IfNodeConfig.ElseChildren"/>.</summary>
public sealed class IfPredictorSNodeConfig : IfNodeConfig
{
    public required IPredictorEntity PredictorEntity { get; init; }

    protected override bool Holds(Entity? entity, out Entity? next)
    {
        next = entity;
        // The entity is null in trees that run at the start of the battle. Their conditions, such as the battle mode, don't need one.
        return PredictorEntity.Apply(entity!, null);
    }
}

/// <summary>Runs its children if a selector finds a living entity, and otherwise its <see cref="IfNodeConfig.ElseChildren"/>.</summary>
public sealed class IfSelectorSNodeConfig : IfNodeConfig
{
    public required ISelector Selector { get; init; }

    /// <summary>Whether the children run on the selected entity instead of the current one.</summary>
    public bool ChangeContext { get; init; }

    /// <summary>Whether the current and the selected entity become each other's <see cref="Components.HitTargetTemp"/>.</summary>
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

/// <summary>Runs only the child at an index, counted from 0. If there is no child at the index, none runs.</summary>
public sealed class SwitchByIntNodeConfig : ActionNodeConfig
{
    public required IIntValueProvider KeyIntValueProvider { get; init; }

    protected override void ChildrenPerform(Entity entity, NodeList children)
    {
        var index = KeyIntValueProvider.GetValue(entity);
        if ((uint)index < (uint)children.Count) children[index].Perform(entity);
    }
}

/// <summary>A step that only runs its children. It stands for several steps where only one is expected.</summary>
public sealed class ManyNodeConfig : ActionNodeConfig;
