using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class HasWayPoints() : ComponentPredictor<WayPoints>;

public sealed class HasWayPointsTarget() : ComponentPredictor<WaypointTarget>;

/// <summary>Whether the entity still has a way point after the one to which it is going.</summary>
public sealed class NotLastWayPointTarget : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.Get<WaypointTarget>().Index + 1 < entity.Get<WayPoints>().Points.Length;
}

/// <summary>Whether an entity is nearer to the start of its path than a mark.</summary>
public sealed class LessNormalizedPassedDistance : IPredictorEntity
{
    /// <summary>The mark as a share of the path, from 0 to 1. For an entity that walks backwards, it counts from the end. If null, it is 0.</summary>
    public IFloatValueProvider? ValueProvider { get; init; }
    /// <summary>The entity on the path. If null, it is the current one.</summary>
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

/// <summary>Whether two entities are no further apart than a distance. False if one of them has no position.</summary>
public sealed class LessDistance : IPredictorEntity
{
    /// <summary>The distance in world units.</summary>
    public required IFloatValueProvider ValueProvider { get; init; }
    /// <summary>Finds the first entity from the current one. If null, it is the current one itself.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    /// <summary>Finds the second entity from the condition's second one. If null, it is that one itself.</summary>
    public IEntityProvider? OtherEntityProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        EntityProvider.GetValidEntity(entity).TryGetPosition(out var position)
        && OtherEntityProvider.GetValidEntity(otherEntity)!.TryGetPosition(out var otherPosition)
        && Vector3.Distance(position, otherPosition) <= ValueProvider.GetValue(entity);
}

/// <summary>Whether an entity has met another on the path in this frame, as its <see cref="DistanceCollision"/> says.</summary>
public sealed class HasDistanceCollisionContact : IPredictorEntity
{
    private TreeLog _log = null!;

    /// <summary>Whether the second entity's component is searched for the current entity. If false, it is the other way round.</summary>
    public bool CallAsOtherEntity { get; init; }

    public void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var (subject, touched) = CallAsOtherEntity ? (otherEntity, entity) : (entity, otherEntity);
        if (!subject.IsValid()) return false;
        if (subject.Has<DistanceCollision>()) return touched is not null && subject.Get<DistanceCollision>().Contacts?.Contains(touched) == true;

        _log.Warning($"[BATTLE_ENTITY] HasDistanceCollisionContact without DistanceCollision. "
            + $"entity={entity.Id}, other={otherEntity?.Id}, selected={subject.Id}, callAsOtherEntity={CallAsOtherEntity}");
        return false;
    }
}
