using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Steps for the component EntityCollection, in which an ability remembers a group of entities from one frame to the next.

/// <summary>Adds an entity to the <see cref="EntityCollection"/> of another one. Members that have ended are removed.</summary>
public sealed class AddEntityInEntityCollectionANodeConfig : ActionNodeConfig
{
    /// <summary>The entity that has the collection.</summary>
    public required IEntityProvider VolleyCacheEntityProvider { get; init; }
    /// <summary>The entity to add.</summary>
    public required IEntityProvider TargetEntityProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var members = VolleyCacheEntityProvider.GetEntity(entity)!.Get<EntityCollection>().Data ??= new();
        members.RemoveDead();
        members.Add(TargetEntityProvider.GetEntity(entity)!);
    }
}

public sealed class ClearEntityCollectionANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => (entity.Get<EntityCollection>().Data ??= new()).Clear();
}

/// <summary>Adds all selected entities to the entity's <see cref="EntityCollection"/>.</summary>
public sealed class FillEntityCollectionANodeConfig : ActionNodeConfig
{
    public required IManySelector ManySelector { get; init; }

    protected override void Act(Entity entity)
    {
        var selection = ManySelector.Select(entity);
        var members = entity.Get<EntityCollection>().Data ??= new();
        foreach (var selected in selection) members.Add(selected);
    }
}

/// <summary>Makes the newest living member of the entity's <see cref="EntityCollection"/> its target. If there is none, the target stays.</summary>
public sealed class SetTargetFromEntityCollectionANodeConfig : ActionNodeConfig
{
    /// <summary>Whether the member is removed from the collection, so that the next time finds another.</summary>
    public bool Dequeue { get; init; }

    protected override void Act(Entity entity)
    {
        if (entity.Get<EntityCollection>().Data is not { } members) return;
        for (var i = members.Count - 1; i >= 0; i--)
        {
            var member = members[i];
            if (!member.IsValid()) continue;
            entity.Set(new TargetEntity { Target = member });
            if (Dequeue) members.Remove(member);
            return;
        }
    }
}

/// <summary>
/// Removes the entities that pass a condition from the very list behind a selection. If there is no such list, the children are skipped.
/// </summary>
public sealed class FilterListANodeConfig : ActionNodeConfig
{
    public required IPredictorEntity RemoveElementPredictor { get; init; }
    public required IManySelector ManySelector { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (ManySelector.Select(entity).List is not { } list) return null;
        for (var i = list.Length - 1; i >= 0; i--)
            if (RemoveElementPredictor.Apply(entity, list[i])) list.RemoveAt(i);
        return entity;
    }
}

/// <summary>Lets the entity end as soon as another one has ended.</summary>
public sealed class SetEntityChildANodeConfig : ActionNodeConfig
{
    public required IEntityProvider HostEntityProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new EntityChild { Parent = HostEntityProvider.GetEntity(entity)! });
}
