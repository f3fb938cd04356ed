using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>The two towers stand next to each other, not across a corner.</summary>
public sealed class IsPlusNeighbours : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.GetCell().IsBeside(otherEntity!.GetCell());
}

public sealed class IHasValidNeighbour : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var neighbour in new Selection(entity.Get<NcNeighbours>().PlusNeighbours))
            if (neighbour.IsValid()) return true;
        return false;
    }
}

/// <summary>The place lies in this column and row; an empty one matches all.</summary>
public sealed class PlacePositionIndex : IPredictorEntity
{
    public int? X { get; init; }
    public int? Y { get; init; }
    public IEntityProvider? EntityProvider { get; init; }
    public bool RootAsOther { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var (x, y) = EntityProvider.GetEntityOr(RootAsOther ? otherEntity! : entity).Get<TowerPlace>().IndexPosition;
        return (X ?? x) == x && (Y ?? y) == y;
    }
}

/// <summary>The road runs round three sides of the board, in co-op round two.</summary>
public sealed class IsTowerPlaceNearRoad : IPredictorEntity
{
    private EBattleMode _mode;

    public void OnBuild(IBuildContext context) => _mode = context.Storage.BattleMode;

    public bool Apply(Entity entity, Entity? otherEntity) => entity.Get<TowerPlace>().IndexPosition.IsNearbyUnitPath(_mode);
}
