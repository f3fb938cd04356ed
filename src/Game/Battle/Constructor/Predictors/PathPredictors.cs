using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class HasWayPoints() : ComponentPredictor<WayPoints>;

public sealed class HasWayPointsTarget() : ComponentPredictor<WaypointTarget>;

public sealed class NotLastWayPointTarget : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.Get<WaypointTarget>().Index + 1 < entity.Get<WayPoints>().Points.Length;
}

/// <summary>Stands before a point of the path, given as a share that a reversed unit counts from the end.</summary>
public sealed class LessNormalizedPassedDistance : IPredictorEntity
{
    public IFloatValueProvider? ValueProvider { get; init; }
    public IEntityProvider? EntityProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var walker = EntityProvider.GetEntityOr(entity);
        if (!walker.Has<NormalizedPassedDistance>()) return false;
        var value = ValueProvider?.GetValue(entity) ?? 0;
        var isReversed = walker.Has<PathMovement>() && walker.Get<PathMovement>().IsReversed;
        return walker.Get<NormalizedPassedDistance>().NormalizedValue < (isReversed ? 1 - value : value);
    }
}

public sealed class LessDistance : IPredictorEntity
{
    public required IFloatValueProvider ValueProvider { get; init; }
    public IEntityProvider? EntityProvider { get; init; }
    public IEntityProvider? OtherEntityProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        EntityProvider.GetValidEntity(entity).TryGetPosition(out var position)
        && OtherEntityProvider.GetValidEntity(otherEntity)!.TryGetPosition(out var otherPosition)
        && Vector3.Distance(position, otherPosition) <= ValueProvider.GetValue(entity);
}

/// <summary>The two touch each other, as far as one of them knows.</summary>
public sealed class HasDistanceCollisionContact : IPredictorEntity
{
    private TreeLog _log = null!;

    /// <summary>Asks the entity under test instead of the performed one.</summary>
    public bool CallAsOtherEntity { get; init; }

    public void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var (subject, touched) = CallAsOtherEntity ? (otherEntity, entity) : (entity, otherEntity);
        if (!subject.IsValid()) return false;
        if (subject.Has<DistanceCollision>()) return touched is not null && subject.Get<DistanceCollision>().Contacts?.Contains(touched) == true;

        _log.Warning($"{nameof(HasDistanceCollisionContact)} asks an entity without {nameof(DistanceCollision)}: {subject}");
        return false;
    }
}
