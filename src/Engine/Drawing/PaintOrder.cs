namespace Corvane.Engine.Drawing;

/// <summary>An order to paint an artwork. Helper threads do it while the game goes on.</summary>
internal sealed class PaintOrder
{
    /// <summary>The threads that paint artworks. Half of the processor's cores are left to the game and the graphics driver.</summary>
    public static readonly HelperThreads Helpers = new("Painter", Math.Max(1, Environment.ProcessorCount / 2));

    private readonly CancellationTokenSource _end = new();
    private readonly Task<Painting> _work;

    /// <param name="helpers">The threads that paint the artwork. If null, it is painted at once on this thread.</param>
    public PaintOrder(Surface surface, Assets assets, Artwork artwork, float scale, TaskScheduler? helpers)
    {
        _work = new(() => Painting.Of(artwork, scale, surface, assets), _end.Token);
        if (helpers is null) _work.RunSynchronously(TaskScheduler.Default);
        else _work.Start(helpers);
    }

    public bool IsPainted => _work.IsCompleted;

    /// <summary>Waits until the artwork is painted. If no helper thread has begun it, it is painted on this one. Throws no exception.</summary>
    public void Wait() => ((Task)_work).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();

    /// <summary>The painted artwork. Waits until it is ready, and throws the exception if painting it has failed.</summary>
    public Painting Take() => _work.GetAwaiter().GetResult();

    /// <summary>Cancels the order, since nobody needs the artwork any more.</summary>
    public void Drop()
    {
        _end.Cancel();
        _work.ContinueWith(
            static work =>
            {
                if (work.IsCompletedSuccessfully) work.Result.Dispose();
            },
            TaskScheduler.Default);
    }
}
