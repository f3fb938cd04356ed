namespace Corvane.Engine.Chance;

/// <summary>Something that is drawn the more often, the larger its weight is beside the others'.</summary>
public interface IWeightedRandom
{
    float Weight { get; }
}

public static class RandomWeightedPicker
{
    /// <summary>Nothing when there are no items, or when none has a weight.</summary>
    public static T? RandomPick<T>(this Random random, IReadOnlyCollection<T> items)
        where T : IWeightedRandom => random.RandomPick(items, static item => item.Weight);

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
        // Rounding may leave a crumb after the last item: it is his.
        return last;
    }
}
