using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Some abilities remember a group of entities from one frame to the next, in an EntityCollection that a tree has set.

/// <summary>Adds one entity to the collection of another, which forgets its dead.</summary>
public sealed class AddEntityInEntityCollectionANodeConfig : ActionNodeConfig
{
    public required IEntityProvider VolleyCacheEntityProvider { get; init; }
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

/// <summary>Adds what is selected to those who are there.</summary>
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

/// <summary>Aims at the living member that joined last. With none the target stays.</summary>
public sealed class SetTargetFromEntityCollectionANodeConfig : ActionNodeConfig
{
    /// <summary>The member leaves, so that the next time finds another.</summary>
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

/// <summary>Removes entities from the very list that a selector gives. When that is no list the branch ends.</summary>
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

/// <summary>Lets the entity end with another one.</summary>
public sealed class SetEntityChildANodeConfig : ActionNodeConfig
{
    public required IEntityProvider HostEntityProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new EntityChild { Parent = HostEntityProvider.GetEntity(entity)! });
}
