/*
 * Compares the sounds of the enum with the rows of the table, then the rows with the table's
 * snapshots.
 */
using Corvane.Config;
using Corvane.Services.Sound;

namespace Corvane.Dev.Linter;

/// <summary>Checks that sounds.json has a row for every sound.</summary>
internal sealed class SoundsCheck(SoundsTable table) : IContentCheck
{
    public IEnumerable<string> FindFaults()
    {
        foreach (var sound in Enum.GetValues<ESound>().Except(table.Sounds.Select(static row => row.Id)).Where(static sound => sound != ESound.None))
            yield return $"sounds.json has no row for {sound}";
        // A row may go without a snapshot: null doesn't match the pattern, so just names are
        // looked up.
        foreach (var row in table.Sounds.Where(row => row.Snapshot is { } name && !table.Snapshots.ContainsKey(name)))
            yield return $"sounds.json: {row.Id}: there is no snapshot {row.Snapshot}";
    }
}
