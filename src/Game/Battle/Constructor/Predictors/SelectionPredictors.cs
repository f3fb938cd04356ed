using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class IsEvenCountPredictor : IPredictorEntity
{
    public required IIntValueProvider IntValueProvider { get; init; }
    /// <summary>Whether the condition's second entity, such as a selector's candidate, is asked for the number instead of the current one.</summary>
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => int.IsEvenInteger(IntValueProvider.GetValue(AsOtherEntity ? otherEntity! : entity));
}

public sealed class CountEntityIsEquals : IPredictorEntity
{
    public required IManySelector ManySelector { get; init; }
    public required int Count { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => ManySelector.Select(entity).Count() == Count;
}

/// <summary>Whether the number of selected entities is one of those in <see cref="Count"/>.</summary>
public sealed class MultiCountEntityIsEquals : IPredictorEntity
{
    public required IManySelector ManySelector { get; init; }
    public required int[] Count { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => Count.AsSpan().Contains(ManySelector.Select(entity).Count());
}

/// <summary>Whether the current entity is in a selection.</summary>
public sealed class IncludedEntityInManySelectorPredictor : IPredictorEntity
{
    public required IManySelector ManySelector { get; init; }

    /// <summary>Whether the selector starts from the condition's second entity instead of the current one.</summary>
    public bool AsOtherEntityManySelector { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var selected in ManySelector.Select(AsOtherEntityManySelector ? otherEntity! : entity))
            if (selected == entity) return true;
        return false;
    }
}

/// <summary>Whether the selector finds any living entity.</summary>
public sealed class NotEmptyFilter : IPredictorEntity
{
    public required SelectFirstByFilter Selector { get; init; }
    /// <summary>Whether the selector starts from the condition's second entity instead of the current one.</summary>
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => Selector.GetEntity(AsOtherEntity ? otherEntity! : entity).IsValid();
}
