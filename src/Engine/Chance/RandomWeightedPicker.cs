namespace Corvane.Engine.Chance;

/// <summary>An item of a weighted random choice. Its chance is its share of the weights of all items.</summary>
public interface IWeightedRandom
{
    float Weight { get; }
}

public static class RandomWeightedPicker
{
    /// <summary>A random item, with chances that follow the weights. The default value if no item has a weight above 0.</summary>
    public static T? RandomPick<T>(this Random random, IReadOnlyCollection<T> items)
        where T : IWeightedRandom => random.RandomPick(items, static item => item.Weight);

    /// <inheritdoc cref="RandomPick{T}(Random, IReadOnlyCollection{T})"/>
    public static T? RandomPick<T>(this Random random, IReadOnlyCollection<T> items, Func<T, float> weight)
    {
        var left = random.NextSingle() * items.Sum(weight);
        T? last = default;
        foreach (var item in items)
        {
            if (weight(item) <= 0) continue;
            left -= weight(item);
            last = item;
            if (left < 0) break;
        }
        // After rounding, a small rest may be left after the last item, which then gets it.
        return last;
    }
}
