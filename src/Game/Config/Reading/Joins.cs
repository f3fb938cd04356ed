namespace Corvane.Config.Reading;

/// <summary>Joins rows of tables by their names. What doesn't fit says where it stands.</summary>
internal static class Joins
{
    /// <exception cref="InvalidDataException">Two rows have the same name.</exception>
    public static Dictionary<TKey, TRow> ByName<TKey, TRow>(this IEnumerable<TRow> rows, string table, Func<TRow, TKey> getName)
        where TKey : notnull
    {
        var byName = new Dictionary<TKey, TRow>();
        foreach (var row in rows)
            if (!byName.TryAdd(getName(row), row)) throw new InvalidDataException($"{table}.json: two rows are called {getName(row)}");
        return byName;
    }

    /// <param name="place">Where the name is written.</param>
    /// <param name="table">Where a row of that name should be.</param>
    /// <exception cref="InvalidDataException">No row has the name.</exception>
    public static TRow Find<TKey, TRow>(this IReadOnlyDictionary<TKey, TRow> rows, TKey name, string place, string table) =>
        rows.TryGetValue(name, out var row) ? row : throw new InvalidDataException($"{place}: there is no {name} in {table}");
}
