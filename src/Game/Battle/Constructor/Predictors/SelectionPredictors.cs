using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class IsEvenCountPredictor : IPredictorEntity
{
    public required IIntValueProvider IntValueProvider { get; init; }
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => int.IsEvenInteger(IntValueProvider.GetValue(AsOtherEntity ? otherEntity! : entity));
}

public sealed class CountEntityIsEquals : IPredictorEntity
{
    public required IManySelector ManySelector { get; init; }
    public required int Count { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => ManySelector.Select(entity).Count() == Count;
}

/// <summary>The number of entities is one of these.</summary>
public sealed class MultiCountEntityIsEquals : IPredictorEntity
{
    public required IManySelector ManySelector { get; init; }
    public required int[] Count { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => Count.AsSpan().Contains(ManySelector.Select(entity).Count());
}

/// <summary>Whether the performed entity is in a selection.</summary>
public sealed class IncludedEntityInManySelectorPredictor : IPredictorEntity
{
    public required IManySelector ManySelector { get; init; }

    /// <summary>The other entity selects.</summary>
    public bool AsOtherEntityManySelector { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var selected in ManySelector.Select(AsOtherEntityManySelector ? otherEntity! : entity))
            if (selected == entity) return true;
        return false;
    }
}

public sealed class NotEmptyFilter : IPredictorEntity
{
    public required SelectFirstByFilter Selector { get; init; }
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => Selector.GetEntity(AsOtherEntity ? otherEntity! : entity).IsValid();
}
