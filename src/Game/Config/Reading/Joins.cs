namespace Corvane.Config.Reading;

/// <summary>Joins rows of tables by their names. What doesn't fit says where it stands.</summary>
internal static class Joins
{
    /// <summary>Of two rows with one name, the first counts, and the linter tells.</summary>
    public static Dictionary<TKey, TRow> ByName<TKey, TRow>(this IEnumerable<TRow> rows, Func<TRow, TKey> getName)
        where TKey : notnull => rows.DistinctBy(getName).ToDictionary(getName);

    /// <param name="place">Where the name is written.</param>
    /// <param name="table">Where a row of that name should be.</param>
    /// <exception cref="InvalidDataException">No row has the name.</exception>
    public static TRow Find<TKey, TRow>(this IReadOnlyDictionary<TKey, TRow> rows, TKey name, string place, string table) =>
        rows.TryGetValue(name, out var row) ? row : throw new InvalidDataException($"{place}: there is no {name} in {table}");
}
