using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Steps that set whom an ability aims at. Its targets stand in components of the ability itself.

/// <summary>Sets the entity's target, even if the provider finds none or one that has ended.</summary>
public sealed class SetTargetANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new TargetEntity { Target = EntityProvider.GetEntity(entity) });
}

public sealed class SetTargetFromSourceANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Set(new TargetEntity { Target = entity.Get<SourceEntity>().Source });
}

/// <summary>Sets the entity's <see cref="SourceEntity"/>.</summary>
public sealed class SetSourceEntityProviderANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new SourceEntity { Source = EntityProvider.GetEntity(entity)! });
}

/// <summary>Gives the entity a new, empty list of targets. Entities that share the old list keep it.</summary>
public sealed class InitializeTargetsEntityANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<NcTargetsEntity>().Targets = new();
}

/// <summary>Empties the entity's list of targets, also for all entities that share it.</summary>
public sealed class ClearTargetsEntityANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => (entity.Get<NcTargetsEntity>().Targets ??= new()).Clear();
}

public sealed class AddEntityToTargetsEntityANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity) => (entity.Get<NcTargetsEntity>().Targets ??= new()).Add(EntityProvider.GetEntity(entity)!);
}

public sealed class AddEntitiesToTargetsEntityANodeConfig : ActionNodeConfig
{
    public required IManySelector ManySelector { get; init; }

    protected override void Act(Entity entity)
    {
        var targets = entity.Get<NcTargetsEntity>().Targets ??= new();
        foreach (var selected in ManySelector.Select(entity)) targets.Add(selected);
    }
}

/// <summary>Replaces the entity's whole list of targets by the selected entities.</summary>
public sealed class SetTargetsEntitiesANodeConfig : ActionNodeConfig
{
    public required IManySelector TargetsSelector { get; init; }

    protected override void Act(Entity entity)
    {
        if (!entity.Has<NcTargetsEntity>()) entity.Set<NcTargetsEntity>();
        var selection = TargetsSelector.Select(entity);
        var targets = entity.Get<NcTargetsEntity>().Targets ??= new();
        targets.Clear();
        foreach (var selected in selection) targets.Add(selected);
    }
}

/// <summary>Removes the targets that pass a condition from the entity's list. If the entity has no list, the children are skipped.</summary>
public sealed class ValidateTargetsEntityANodeConfig : ActionNodeConfig
{
    public required IPredictorEntity PredictorEntity { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (entity.Get<NcTargetsEntity>().Targets is not { } targets) return null;
        for (var i = 0; i < targets.Length;)
        {
            if (PredictorEntity.Apply(entity, targets[i])) targets.RemoveAt(i);
            else i++;
        }
        return entity;
    }
}
