using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// What an ability aims at stands on the ability itself. Selectors and values read it back.

/// <summary>Aims at an entity, even at none or at a dead one. A selector serves as well.</summary>
public sealed class SetTargetANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new TargetEntity { Target = EntityProvider.GetEntity(entity) });
}

public sealed class SetTargetFromSourceANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Set(new TargetEntity { Target = entity.Get<SourceEntity>().Source });
}

public sealed class SetSourceEntityProviderANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new SourceEntity { Source = EntityProvider.GetEntity(entity)! });
}

/// <summary>Starts a new list; whoever holds the old one keeps it.</summary>
public sealed class InitializeTargetsEntityANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<NcTargetsEntity>().Targets = new();
}

/// <summary>Empties the list for everybody who holds it.</summary>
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

/// <summary>Replaces all targets, on an entity that may have had none.</summary>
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

/// <summary>Drops the targets that pass the condition. Without a list the branch ends.</summary>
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
