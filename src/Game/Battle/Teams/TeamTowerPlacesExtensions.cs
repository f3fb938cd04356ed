using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Teams;

public static class TeamTowerPlacesExtensions
{
    /// <summary>Whether the enemies' road leads past the place. In co-op, the partner's board lies on the right instead.</summary>
    public static bool IsNearbyUnitPath(this BoardCell cell, EBattleMode mode) =>
        cell.X == 0 || cell.Y == 0 || cell.X == GameConstants.TowerPlacesCols - 1 && mode != EBattleMode.Coop;

    public static bool IsCorner(this BoardCell cell) => cell is (0 or GameConstants.TowerPlacesCols - 1, 0 or GameConstants.TowerPlacesRows - 1);

    /// <summary>The change of the row number that leads one row up on the screen: -1 on the player's board, 1 on the other one.</summary>
    public static int GetRowAbove(this Entity team) => team.Get<Team>().Id == 0 ? -1 : 1;

    /// <summary>The first free place, column by column; null if the board is full.</summary>
    public static Entity? GetEmptyPlace(this in TeamTowerPlaces places)
    {
        foreach (var place in places.TowerPlaces)
            if (!place.Has<BusyPlace>()) return place;
        return null;
    }

    /// <summary>The place on this cell; null if the cell lies outside the board.</summary>
    public static Entity? GetPlace(this in TeamTowerPlaces places, BoardCell cell) => IsValidIndex(cell.X, cell.Y) ? places.TowerPlaces[cell.X, cell.Y] : null;

    public static bool IsValidIndex(int x, int y) => x is >= 0 and < GameConstants.TowerPlacesCols && y is >= 0 and < GameConstants.TowerPlacesRows;
}
