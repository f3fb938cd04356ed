using Corvane.Data;
using Corvane.Ui;

namespace Corvane.Meta.Menu.Flow;

/// <summary>What the last battles have brought. It flies in as soon as the player is back in the menu.</summary>
public sealed class BattleSpoils(ArrivingRewards arriving)
{
    private readonly Dictionary<EInventoryType, int> _counts = [];

    /// <summary>Below zero after a defeat.</summary>
    public int this[EInventoryType type] => _counts.GetValueOrDefault(type);

    public bool AreWaiting => _counts.Values.Any(static count => count > 0);

    public void Add(EInventoryType type, int count)
    {
        _counts[type] = this[type] + count;
        arriving.Hold([new(type, count)]);
    }

    /// <summary>For whoever lets them arrive: he gets them once.</summary>
    public IReadOnlyList<InventoryItem> Take()
    {
        InventoryItem[] taken = [.. _counts.Select(static item => new InventoryItem(item.Key, item.Value))];
        _counts.Clear();
        return taken;
    }
}
