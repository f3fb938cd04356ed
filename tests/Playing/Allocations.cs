namespace Corvane.Tests.Playing;

public static class Allocations
{
    /// <summary>
    /// Bytes that an action leaves to the garbage collector, at best: what the runtime makes for itself while it compiles
    /// the same code anew, on a busy machine at any time, does not count.
    /// </summary>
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
