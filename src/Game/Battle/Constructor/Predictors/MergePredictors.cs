using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class IsDraggingTower : IPredictorEntity
{
    /// <summary>Whether the condition's second entity, such as a selector's candidate, is asked instead of the current one.</summary>
    public bool OtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => (OtherEntity ? otherEntity! : entity).Has<IsDragged>();
}

/// <summary>Whether a tower can be merged: it is neither frozen nor about to leave the board.</summary>
public sealed class MergeablePredictor : IPredictorEntity
{
    /// <summary>Whether the condition's second entity, such as a selector's candidate, is asked instead of the current one.</summary>
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var tower = AsOtherEntity ? otherEntity! : entity;
        return !tower.Has<FrozenTowerState>() && !tower.Has<ClearEntity>()
            && !tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Has<RemoveTowerRequest>();
    }
}

/// <summary>Asks a condition about a dropped tower. The condition's second entity is the tower on which it was dropped.</summary>
public sealed class DraggingMerge : IPredictorEntity
{
    private TreeLog _log = null!;

    public required IPredictorEntity PredictorEntity { get; init; }

    /// <summary>Finds the <see cref="MergeTowerRequest"/> of the drop. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    public void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var request = EntityProvider.GetValidEntity(entity).Get<MergeTowerRequest>();
        if (request.PlaceNearest is { } place && place.Has<TowerEntityLink>())
            return PredictorEntity.Apply(request.DragTower, place.Get<TowerEntityLink>().TowerEntity);

        _log.Error($"DraggingMerge -> dont have TowerEntityLink with drag request {request.DragTower.Id}");
        return false;
    }
}

/// <summary>Whether a tower takes part in a merge that has just happened.</summary>
public sealed class InParticipatesMergeEvent : IPredictorEntity
{
    private Filter _mergeEventFilter = null!;

    /// <summary>Whether the tower may be the dropped one.</summary>
    public bool CheckDragEntity { get; init; }
    /// <summary>Whether the tower may be the one on which the other was dropped.</summary>
    public bool CheckReceiveEntity { get; init; }
    /// <summary>Whether the condition's second entity, such as a selector's candidate, is asked instead of the current one.</summary>
    public bool AsOtherEntity { get; init; }

    public void OnBuild(IBuildContext context) => _mergeEventFilter = context.Filter.With<MergeEvent>().Build();

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var tower = AsOtherEntity ? otherEntity : entity;
        foreach (var merge in _mergeEventFilter)
        {
            if (CheckDragEntity && merge.Get<MergeEvent>().TowerDrag == tower) return true;
            if (CheckReceiveEntity && merge.Get<MergeEvent>().TowerTarget == tower) return true;
        }
        return false;
    }
}

/// <summary>Whether both conditions hold. A condition that is null always does.</summary>
public sealed class MergeEventPredictor : IPredictorEntity
{
    public IPredictorEntity? TowerDragPredictor { get; init; }
    public IPredictorEntity? TowerReceivePredictor { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        TowerDragPredictor?.Apply(entity, otherEntity) != false && TowerReceivePredictor?.Apply(entity, otherEntity) != false;
}
