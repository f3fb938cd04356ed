namespace Corvane.Engine.Drawing;

/// <summary>An artwork that others paint, while the game goes on.</summary>
internal sealed class PaintOrder
{
    /// <summary>Half of the machine is left to the game and to the graphics driver.</summary>
    public static readonly HelperThreads Helpers = new("Painter", Math.Max(1, Environment.ProcessorCount / 2));

    private readonly CancellationTokenSource _end = new();
    private readonly Task<Painting> _work;

    /// <param name="helpers">Without any, it is painted at once.</param>
    public PaintOrder(Surface surface, Assets assets, Artwork artwork, float scale, TaskScheduler? helpers)
    {
        _work = new(() => Painting.Of(artwork, scale, surface, assets), _end.Token);
        if (helpers is null) _work.RunSynchronously(TaskScheduler.Default);
        else _work.Start(helpers);
    }

    public bool IsPainted => _work.IsCompleted;

    /// <summary>Paints it here if nobody has begun.</summary>
    public void Wait() => ((Task)_work).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();

    /// <summary>Waits until it is ready. What went wrong is thrown here, each time.</summary>
    public Painting Take() => _work.GetAwaiter().GetResult();

    /// <summary>Nobody wants it any more.</summary>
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
