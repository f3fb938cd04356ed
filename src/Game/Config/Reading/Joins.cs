namespace Corvane.Config.Reading;

/// <summary>Finds rows of tables by their names. If a row is missing, the error says where its name is written.</summary>
internal static class Joins
{
    /// <summary>
    /// Creates a dictionary of rows by their names. If several rows have the same name, the first one counts; the linter reports the
    /// others.
    /// </summary>
    public static Dictionary<TKey, TRow> ByName<TKey, TRow>(this IEnumerable<TRow> rows, Func<TRow, TKey> getName)
        where TKey : notnull => rows.DistinctBy(getName).ToDictionary(getName);

    /// <summary>Returns the row with this name.</summary>
    /// <param name="place">Where the name is written, for the error message.</param>
    /// <param name="table">The table that should have the row, for the error message.</param>
    /// <exception cref="InvalidDataException">No row has the name.</exception>
    public static TRow Find<TKey, TRow>(this IReadOnlyDictionary<TKey, TRow> rows, TKey name, string place, string table) =>
        rows.TryGetValue(name, out var row) ? row : throw new InvalidDataException($"{place}: there is no {name} in {table}");
}
