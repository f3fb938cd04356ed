namespace Corvane.Tests.Playing;

public static class Allocations
{
    /// <summary>
    /// Bytes that an action leaves to the garbage collector, at best: what the runtime makes for itself while it compiles
    /// the same code anew, on a busy machine at any time, does not count.
    /// </summary>
    public static long Of(Action action)
    {
        var least = long.MaxValue;
        for (var round = 0; round < 20 && least > 0; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
