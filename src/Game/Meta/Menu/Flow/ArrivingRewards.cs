using Corvane.Data;
using R3;

namespace Corvane.Meta.Menu.Flow;

/// <summary>What the last battles have brought and the player hasn't seen arriving. It is his already; only the counters wait.</summary>
public sealed class ArrivingRewards
{
    private readonly Dictionary<EInventoryType, int> _counts = [];
    private bool _isFlying;

    /// <summary>The counters stand still, so that they don't tell what a wheel is about to show.</summary>
    public ReactiveProperty<bool> IsSecret { get; } = new(false);

    /// <summary>Something flies, or waits to.</summary>
    public bool IsUnderWay => _isFlying || _counts.Values.Any(static count => count > 0);

    /// <summary>Below zero after a defeat.</summary>
    public int this[EInventoryType type] => _counts.GetValueOrDefault(type);

    public void Add(EInventoryType type, int count) => _counts[type] = this[type] + count;

    /// <summary>For the counter that lets it arrive: it gets each reward once.</summary>
    public int Take(EInventoryType type)
    {
        _counts.Remove(type, out var count);
        _isFlying |= count > 0;
        return Math.Max(0, count);
    }

    public void Land() => _isFlying = false;
}
