using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Whether two towers stand directly beside each other, not diagonally. Both must be on the same board, since only their cells are compared.
/// </summary>
public sealed class IsPlusNeighbours : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.GetCell().IsBeside(otherEntity!.GetCell());
}

/// <summary>Whether a living tower stands directly beside this one.</summary>
public sealed class IHasValidNeighbour : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var neighbour in new Selection(entity.Get<NcNeighbours>().PlusNeighbours))
            if (neighbour.IsValid()) return true;
        return false;
    }
}

/// <summary>Whether a place is in a certain column and row of its board.</summary>
public sealed class PlacePositionIndex : IPredictorEntity
{
    /// <summary>The column, counted from 0 at the left. If null, any will do.</summary>
    public int? X { get; init; }
    /// <summary>The row, counted from 0. If null, any will do.</summary>
    public int? Y { get; init; }
    /// <summary>The place. If null, it is the entity from which the condition starts.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    /// <summary>Whether to start from the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
    public bool RootAsOther { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var (x, y) = EntityProvider.GetEntityOr(RootAsOther ? otherEntity! : entity).Get<TowerPlace>().IndexPosition;
        return (X ?? x) == x && (Y ?? y) == y;
    }
}

/// <summary>Whether the place lies beside the road. The road runs round three sides of the board, or two in co-op.</summary>
public sealed class IsTowerPlaceNearRoad : IPredictorEntity
{
    private EBattleMode _mode;

    public void OnBuild(IBuildContext context) => _mode = context.Storage.BattleMode;

    public bool Apply(Entity entity, Entity? otherEntity) => entity.Get<TowerPlace>().IndexPosition.IsNearbyUnitPath(_mode);
}
