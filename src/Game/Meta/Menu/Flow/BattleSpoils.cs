using Corvane.Data;
using Corvane.Ui;

namespace Corvane.Meta.Menu.Flow;

/// <summary>The rewards of the last battles, until they fly to their counters in the menu.</summary>
public sealed class BattleSpoils(ArrivingRewards arriving)
{
    private readonly Dictionary<EInventoryType, int> _counts = [];

    /// <summary>How many of a type are waiting. Rating points can be negative after a defeat.</summary>
    public int this[EInventoryType type] => _counts.GetValueOrDefault(type);

    /// <summary>Whether there are rewards that can fly to their counters.</summary>
    public bool AreWaiting => _counts.Values.Any(static count => count > 0);

    /// <summary>Adds a reward. The counters don't show it until it has arrived.</summary>
    public void Add(EInventoryType type, int count)
    {
        _counts[type] = this[type] + count;
        arriving.Hold([new(type, count)]);
    }

    /// <summary>Returns the rewards that are waiting, and forgets them. The caller lets them fly to their counters.</summary>
    public IReadOnlyList<InventoryItem> Take()
    {
        InventoryItem[] taken = [.. _counts.Select(static item => new InventoryItem(item.Key, item.Value))];
        _counts.Clear();
        return taken;
    }
}
