using Corvane.Data;

namespace Corvane.Ui;

/// <summary>What the player has got and hasn't seen arriving. It is his already; only the counters wait.</summary>
public sealed class ArrivingRewards
{
    private readonly Dictionary<InventoryTypeData, int> _counts = [];

    /// <summary>How much of what the player has a counter shows. He may have spent what still flies.</summary>
    public int CountArrived(InventoryTypeData kind, int count) => Math.Max(0, count - Math.Max(0, _counts.GetValueOrDefault(kind)));

    /// <summary>Belongs to the frame that pays. Whoever holds something lets it land, too.</summary>
    public void Hold(IEnumerable<InventoryItem> items)
    {
        foreach (var item in items) Land(item, -item.Count);
    }

    public void Land(IEnumerable<InventoryItem> items)
    {
        foreach (var item in items) Land(item, item.Count);
    }

    public void Land(InventoryItem item, int count) => _counts[item.Kind] = _counts.GetValueOrDefault(item.Kind) - count;
}
