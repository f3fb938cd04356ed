namespace Corvane.Tests.Playing;

public static class Allocations
{
    /// <summary>
    /// Returns how many bytes an action allocates on the managed heap. It is measured several times, and the least counts: in the other rounds,
    /// the runtime may have allocated for itself, since it can compile the same code anew at any time.
    /// </summary>
    /// <param name="rounds">How often the action runs at most. It ends earlier after a round without allocations.</param>
    public static long Of(Action action, int rounds = 20)
    {
        var least = long.MaxValue;
        for (var round = 0; round < rounds && least > 0; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
