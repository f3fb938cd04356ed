using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Asks for a place on the path of the entity's team.</summary>
public sealed class SetPathMovementNotInitializedANodeConfig : ActionNodeConfig
{
    /// <summary>Walks from the end to the beginning.</summary>
    public bool IsReversed { get; init; }

    protected override void Act(Entity entity) => entity.Set(new PathMovementNotInitialized { IsReversed = IsReversed });
}

/// <summary>How far along the path that place is.</summary>
public sealed class SetUnitMovementAtDistanceANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new UnitMovementAtDistance { Distance = FloatValueProvider.GetValue(entity) });
}

/// <summary>Says where on the path the entity counts as being. What is left out keeps its value.</summary>
public sealed class SetNormalizedPassedDistanceANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider ValueProvider { get; init; }
    public IFloatValueProvider? ValuePreviousProvider { get; init; }
    public IFloatValueProvider? FullDistanceProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var distance = entity.Has<NormalizedPassedDistance>() ? entity.Get<NormalizedPassedDistance>() : default;
        distance.NormalizedValue = ValueProvider.GetValue(entity);
        if (ValuePreviousProvider is not null) distance.NormalizedValuePrevious = ValuePreviousProvider.GetValue(entity);
        if (FullDistanceProvider is not null) distance.FullDistanceLength = FullDistanceProvider.GetValue(entity);
        entity.Set(distance);
    }
}

/// <summary>Puts the entity anywhere on the first path that passes the condition.</summary>
public sealed class SetRandomPositionOnPathANodeConfig : ActionNodeConfig
{
    private Filter _paths = null!;
    private Random _random = null!;

    public required FilterNodeSettings FilterNodeSettings { get; init; }
    public required IPredictorEntity PredictorEntity { get; init; }

    protected override void OnBuild(IBuildContext context) => (_paths, _random) = (FilterNodeSettings.GetFilter(context.World), context.Storage.Random);

    protected override Entity? Next(Entity entity)
    {
        foreach (var path in _paths)
        {
            if (!PredictorEntity.Apply(entity, path)) continue;
            entity.Set(new PositionComponent { Position = path.Get<UnitPath>().GetRandomPointOnPath(_random) });
            return entity;
        }
        return null;
    }
}
