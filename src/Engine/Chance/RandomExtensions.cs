using System.Runtime.InteropServices;

namespace Corvane.Engine.Chance;

public static class RandomExtensions
{
    public static T? RandomElement<T>(this Random random, IReadOnlyList<T> items) =>
        items.Count == 0 ? default : items[random.Next(items.Count)];

    /// <summary>From the lower bound up to, but not including, the upper one.</summary>
    public static float Range(this Random random, float from, float to) => from + random.NextSingle() * (to - from);

    public static void Shuffle<T>(this Random random, List<T> items) => random.Shuffle(CollectionsMarshal.AsSpan(items));
}
