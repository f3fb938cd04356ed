/*
 * Checks zero-based cells against a five-by-three board: (4, 2) passes, (5, 0) fails.
 */
namespace Corvane.Battle.Teams;

public static class TeamTowerPlacesExtension
{
    public const int Columns = 5, Rows = 3;

    public static bool IsValidIndex(int x, int y) => x is >= 0 and < Columns && y is >= 0 and < Rows;
}
