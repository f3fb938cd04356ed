namespace Corvane.Engine.Drawing;

/// <summary>An artwork that another thread paints, while the game goes on.</summary>
internal sealed class PaintOrder
{
    /// <summary>Half of the machine is left to the game and to the graphics driver.</summary>
    public static readonly QuietThreads Helpers = new("Painter", Math.Max(1, Environment.ProcessorCount / 2));

    private readonly CancellationTokenSource _end = new();
    private readonly Task<Painting> _work;

    public PaintOrder(Surface surface, Assets assets, Artwork artwork, float scale)
    {
        Scale = scale;
        _work = Task.Factory.StartNew(() => Paint(surface, assets, artwork, scale), _end.Token, TaskCreationOptions.None, Helpers);
    }

    public float Scale { get; }

    /// <summary>Somebody wanted to draw it.</summary>
    public int LastFrame { get; set; }

    public bool IsReady => _work.IsCompleted;

    /// <returns>Whether it is ready.</returns>
    public bool WaitFor(TimeSpan time) => IsReady || time > TimeSpan.Zero && Task.WaitAny([_work], time) == 0;

    /// <summary>Waits until it is ready.</summary>
    public Painting Take() => _work.GetAwaiter().GetResult();

    private static Painting Paint(Surface surface, Assets assets, Artwork artwork, float scale)
    {
        var painting = Painting.Of(artwork, scale, surface, assets);
        return artwork is { IsGround: true, IsSoftGround: false } ? painting.AddCoarse(artwork, assets) : painting;
    }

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
