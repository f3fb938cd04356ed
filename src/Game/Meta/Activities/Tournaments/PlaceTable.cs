using Corvane.Data.Records.Activities;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Reads a table of seven.</summary>
public static class PlaceTable
{
    public static bool HasPoints(this PlaceSaveData[] table) => Array.Exists(table, static place => place.Points > 0);

    public static PlaceSaveData User(this PlaceSaveData[] table) => Array.Find(table, static place => place.IsUser)!;

    /// <summary>From 0 on. With equal points, the player is ahead.</summary>
    public static int UserPlace(this PlaceSaveData[] table) => table.Count(place => place.Points > table.User().Points);

    /// <summary>His place as far as there are any: nobody has one before the first point.</summary>
    public static int? KnownPlace(this PlaceSaveData[] table) => table.HasPoints() ? table.UserPlace() : null;

    /// <summary>As it is shown. Before the first point, chance has put everybody somewhere.</summary>
    public static IEnumerable<PlaceSaveData> Ordered(this PlaceSaveData[] table) => table.HasPoints()
        ? table.OrderByDescending(static place => place.Points).ThenByDescending(static place => place.IsUser)
        : table.OrderBy(static place => place.RandomStartPositionIndex);
}
