using Corvane.Battle.Components;
using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Lets the entity be placed on the road of its side and walk along it.</summary>
public sealed class SetPathMovementNotInitializedANodeConfig : ActionNodeConfig
{
    /// <summary>Whether the entity walks from the end of the road to its start.</summary>
    public bool IsReversed { get; init; }

    protected override void Act(Entity entity) => entity.Set(new PathMovementNotInitialized { IsReversed = IsReversed });
}

/// <summary>Sets where on the road the entity is placed, in world units from the start of the road.</summary>
public sealed class SetUnitMovementAtDistanceANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new UnitMovementAtDistance { Distance = FloatValueProvider.GetValue(entity) });
}

/// <summary>Sets how far along the road the entity is, as a share from 0 to 1. Where a provider is null, the value stays.</summary>
public sealed class SetNormalizedPassedDistanceANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider ValueProvider { get; init; }
    /// <summary>The share before the last step.</summary>
    public IFloatValueProvider? ValuePreviousProvider { get; init; }
    /// <summary>The length of the road in world units.</summary>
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

/// <summary>
/// Puts the entity at a random point of the first road that passes the filter and the condition. If there is none, the children are skipped.
/// </summary>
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
