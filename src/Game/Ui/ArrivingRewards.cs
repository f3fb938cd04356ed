using Corvane.Data;

namespace Corvane.Ui;

/// <summary>
/// Rewards that the player owns already, but whose pictures are still flying to their counters. Counters leave them out until they land.
/// </summary>
public sealed class ArrivingRewards
{
    private readonly Dictionary<InventoryTypeData, int> _counts = [];

    /// <summary>
    /// How many items a counter shows: <paramref name="count"/>, the number that the player owns, without those that are still flying. Never less
    /// than 0, as he may have spent some of them.
    /// </summary>
    public int CountArrived(InventoryTypeData kind, int count) => Math.Max(0, count - Math.Max(0, _counts.GetValueOrDefault(kind)));

    /// <summary>Leaves the items out of their counters until <c>Land</c> is called for them. Call it in the frame in which they are paid.</summary>
    public void Hold(IEnumerable<InventoryItem> items)
    {
        foreach (var item in items) Land(item, -item.Count);
    }

    /// <summary>Lets the counters include items that were held.</summary>
    public void Land(IEnumerable<InventoryItem> items)
    {
        foreach (var item in items) Land(item, item.Count);
    }

    /// <summary>Lets the counter include <paramref name="count"/> of an item that was held.</summary>
    public void Land(InventoryItem item, int count) => _counts[item.Kind] = _counts.GetValueOrDefault(item.Kind) - count;
}
