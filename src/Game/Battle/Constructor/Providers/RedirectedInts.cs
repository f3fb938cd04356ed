using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Asks another entity, or the performed one when the other is gone.</summary>
public sealed class CompositeIntProvider : IIntValueProvider
{
    public required IEntityProvider EntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    public int GetValue(Entity entity) => entity.IsValid() ? IntValueProvider.GetValue(EntityProvider.GetValidEntity(entity)) : 0;
}

/// <summary>Asks another entity, even a dead one.</summary>
public sealed class IntEntityProvider : IIntValueProvider
{
    public IEntityProvider? EntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    public int GetValue(Entity entity) => entity is null ? 0 : IntValueProvider.GetValue(EntityProvider.GetEntityOr(entity));
}

/// <summary>Asks the selected entity. Without one the value is 0.</summary>
public sealed class SelectorIntProvider : IIntValueProvider
{
    public required ISelector Selector { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    public int GetValue(Entity entity) => Selector.GetEntity(entity) is { } selected && selected.IsValid() ? IntValueProvider.GetValue(selected) : 0;
}

public sealed class CounterValueProvider : IIntValueProvider
{
    public IEntityProvider? EntityProvider { get; init; }

    public int GetValue(Entity entity) => EntityProvider.GetEntityOr(entity) is var counter && counter.IsValid() ? counter.Get<NcCounter>().Value : 0;
}

public sealed class HailTowerRocketDiminishingStunCountProvider : IIntValueProvider
{
    public IEntityProvider? EntityProvider { get; init; }

    public int GetValue(Entity entity) => EntityProvider.GetEntityOr(entity).Get<HailTowerRocketDiminishing>().StunCount;
}
