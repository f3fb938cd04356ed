using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class FromNcTargetEntity() : EntityReader<TargetEntity>(link => link.Target), ISelector;

public sealed class FromNcLookAtTargetEntity() : EntityReader<NcLookAtTargetEntity>(link => link.Target), ISelector;

/// <summary>Selects an entity from the list in <see cref="NcTargetsEntity"/> by its index, counted from 0. Null if the slot is empty.</summary>
public sealed class ByIndexSelector : ISelector
{
    public required IIntValueProvider IndexProvider { get; init; }

    public Entity? GetEntity(Entity entity) => entity.Get<NcTargetsEntity>().Targets!.Data[IndexProvider.GetValue(entity)];
}

/// <summary>Selects an entity, and from there goes on to another one, such as its tower.</summary>
public sealed class CompositeSelector : ISelector
{
    public required ISelector Selector { get; init; }
    public required IEntityProvider EntityProvider { get; init; }

    public Entity? GetEntity(Entity entity) => Selector.GetEntity(entity) is { } selected ? EntityProvider.GetEntity(selected) : null;
}
