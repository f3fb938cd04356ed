using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class IsDraggingTower : IPredictorEntity
{
    public bool OtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => (OtherEntity ? otherEntity! : entity).Has<IsDragged>();
}

/// <summary>Neither the tower nor its place is taken up by something that forbids a merge.</summary>
public sealed class MergeablePredictor : IPredictorEntity
{
    public bool AsOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var tower = AsOtherEntity ? otherEntity! : entity;
        return !tower.Has<FrozenTowerState>() && !tower.Has<ClearEntity>()
            && !tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Has<RemoveTowerRequest>();
    }
}

/// <summary>Asks about the dropped tower, with the tower that it was dropped on as the other entity.</summary>
public sealed class DraggingMerge : IPredictorEntity
{
    private TreeLog _log = null!;

    public required IPredictorEntity PredictorEntity { get; init; }

    /// <summary>Leads to the request.</summary>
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

/// <summary>The tower takes part in a merge of this frame.</summary>
public sealed class InParticipatesMergeEvent : IPredictorEntity
{
    private Filter _mergeEventFilter = null!;

    public bool CheckDragEntity { get; init; }
    public bool CheckReceiveEntity { get; init; }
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

/// <summary>Two conditions that must both hold; an empty one does.</summary>
public sealed class MergeEventPredictor : IPredictorEntity
{
    public IPredictorEntity? TowerDragPredictor { get; init; }
    public IPredictorEntity? TowerReceivePredictor { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        TowerDragPredictor?.Apply(entity, otherEntity) != false && TowerReceivePredictor?.Apply(entity, otherEntity) != false;
}
