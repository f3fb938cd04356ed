using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Conditions that ask another condition about other entities than their own.

/// <summary>Asks a condition with its two entities swapped.</summary>
public sealed class SwapPredictorEntity : IPredictorEntity
{
    public required IPredictorEntity PredictorEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => PredictorEntity.Apply(otherEntity!, entity);
}

/// <summary>Asks a condition with another second entity, which is found from the current one.</summary>
public sealed class SetOtherContextPredictorEntity : IPredictorEntity
{
    public required IEntityProvider PullOtherEntityProvider { get; init; }
    public required IPredictorEntity PredictorEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => PredictorEntity.Apply(entity, PullOtherEntityProvider.GetEntity(entity));
}

/// <summary>
/// Asks a condition about other entities: each of the two is replaced by one that is found from it. If a provider is null, its entity stays.
/// </summary>
public sealed class CompositePredictorEntity : IPredictorEntity
{
    /// <summary>Finds the condition's first entity from the current one. If null, it is the current one itself.</summary>
    public IEntityProvider? SelfEntityProvider { get; init; }
    /// <summary>Finds the condition's second entity from the present second one. If null, that stays.</summary>
    public IEntityProvider? OtherEntityProvider { get; init; }
    public required IPredictorEntity PredictorEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        PredictorEntity.Apply(SelfEntityProvider.GetEntityOr(entity), OtherEntityProvider.GetEntityOr(otherEntity!));
}

/// <summary>Asks a condition about each living entity of a selection, as its second entity.</summary>
public sealed class ForEachPredictor : IPredictorEntity
{
    /// <summary>Whether the condition must hold for all entities. If false, one is enough.</summary>
    public bool AllShouldSuccess { get; init; }
    public required IManySelector ManySelector { get; init; }
    public required IPredictorEntity ForEachPredictorEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var selected in ManySelector.Select(entity))
            if (selected.IsValid() && ForEachPredictorEntity.Apply(entity, selected) != AllShouldSuccess) return !AllShouldSuccess;
        return AllShouldSuccess;
    }
}
