using Corvane.Data.Records.Activities;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Answers questions about the table of a tournament or race.</summary>
public static class PlaceTable
{
    /// <summary>Whether anybody has a point yet.</summary>
    public static bool HasPoints(this PlaceSaveData[] table) => Array.Exists(table, static place => place.Points > 0);

    /// <summary>The player's own entry.</summary>
    public static PlaceSaveData User(this PlaceSaveData[] table) => Array.Find(table, static place => place.IsUser)!;

    /// <summary>The player's place, counted from 0. With equal points, he is ahead of his rivals.</summary>
    public static int UserPlace(this PlaceSaveData[] table) => table.Count(place => place.Points > table.User().Points);

    /// <summary>The player's place, counted from 0. Null if nobody has a point yet.</summary>
    public static int? KnownPlace(this PlaceSaveData[] table) => table.HasPoints() ? table.UserPlace() : null;

    /// <summary>The places in the order in which they are shown. As long as nobody has a point, the order is random.</summary>
    public static IEnumerable<PlaceSaveData> Ordered(this PlaceSaveData[] table) => table.HasPoints()
        ? table.OrderByDescending(static place => place.Points).ThenByDescending(static place => place.IsUser)
        : table.OrderBy(static place => place.RandomStartPositionIndex);
}
