using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class FromNcTargetEntity() : EntityReader<TargetEntity>(link => link.Target), ISelector;

public sealed class FromNcLookAtTargetEntity() : EntityReader<NcLookAtTargetEntity>(link => link.Target), ISelector;

/// <summary>One of the entity's targets by its number; a free slot gives none.</summary>
public sealed class ByIndexSelector : ISelector
{
    public required IIntValueProvider IndexProvider { get; init; }

    public Entity? GetEntity(Entity entity) => entity.Get<NcTargetsEntity>().Targets!.Data[IndexProvider.GetValue(entity)];
}

/// <summary>Where the selected entity leads.</summary>
public sealed class CompositeSelector : ISelector
{
    public required ISelector Selector { get; init; }
    public required IEntityProvider EntityProvider { get; init; }

    public Entity? GetEntity(Entity entity) => Selector.GetEntity(entity) is { } selected ? EntityProvider.GetEntity(selected) : null;
}
