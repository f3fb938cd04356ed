using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// They ask a condition about other entities than the ones that came in.

public sealed class SwapPredictorEntity : IPredictorEntity
{
    public required IPredictorEntity PredictorEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => PredictorEntity.Apply(otherEntity!, entity);
}

/// <summary>Brings its own second entity, found from the performed one.</summary>
public sealed class SetOtherContextPredictorEntity : IPredictorEntity
{
    public required IEntityProvider PullOtherEntityProvider { get; init; }
    public required IPredictorEntity PredictorEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => PredictorEntity.Apply(entity, PullOtherEntityProvider.GetEntity(entity));
}

/// <summary>Redirects either entity, or both.</summary>
public sealed class CompositePredictorEntity : IPredictorEntity
{
    public IEntityProvider? SelfEntityProvider { get; init; }
    public IEntityProvider? OtherEntityProvider { get; init; }
    public required IPredictorEntity PredictorEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        PredictorEntity.Apply(SelfEntityProvider.GetEntityOr(entity), OtherEntityProvider.GetEntityOr(otherEntity!));
}

/// <summary>Tests each living entity of a selection.</summary>
public sealed class ForEachPredictor : IPredictorEntity
{
    /// <summary>All must pass; otherwise one is enough.</summary>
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
