using System.Runtime.InteropServices;

namespace Corvane.Engine.Chance;

public static class RandomExtensions
{
    /// <summary>A random item of the list; the default value if it is empty.</summary>
    public static T? RandomElement<T>(this Random random, IReadOnlyList<T> items) =>
        items.Count == 0 ? default : items[random.Next(items.Count)];

    /// <summary>A random number that is at least <paramref name="from"/> and less than <paramref name="to"/>.</summary>
    public static float Range(this Random random, float from, float to) => from + random.NextSingle() * (to - from);

    public static void Shuffle<T>(this Random random, List<T> items) => random.Shuffle(CollectionsMarshal.AsSpan(items));
}
