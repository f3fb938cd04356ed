using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Asks another entity for a whole number. If that has ended, the current one is asked.</summary>
public sealed class CompositeIntProvider : IIntValueProvider
{
    public required IEntityProvider EntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    public int GetValue(Entity entity) => entity.IsValid() ? IntValueProvider.GetValue(EntityProvider.GetValidEntity(entity)) : 0;
}

/// <summary>Asks another entity for a whole number, even if that has ended. If there is none, the current one is asked.</summary>
public sealed class IntEntityProvider : IIntValueProvider
{
    public IEntityProvider? EntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    public int GetValue(Entity entity) => entity is null ? 0 : IntValueProvider.GetValue(EntityProvider.GetEntityOr(entity));
}

/// <summary>Asks the selected entity for a whole number. It is 0 if none is selected.</summary>
public sealed class SelectorIntProvider : IIntValueProvider
{
    public required ISelector Selector { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    public int GetValue(Entity entity) => Selector.GetEntity(entity) is { } selected && selected.IsValid() ? IntValueProvider.GetValue(selected) : 0;
}

public sealed class CounterValueProvider : IIntValueProvider
{
    /// <summary>The entity with the counter. If null, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    public int GetValue(Entity entity) => EntityProvider.GetEntityOr(entity) is var counter && counter.IsValid() ? counter.Get<NcCounter>().Value : 0;
}

/// <summary>How often the hero Hail has stunned the unit.</summary>
public sealed class HailTowerRocketDiminishingStunCountProvider : IIntValueProvider
{
    /// <summary>The unit. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    public int GetValue(Entity entity) => EntityProvider.GetEntityOr(entity).Get<HailTowerRocketDiminishing>().StunCount;
}
