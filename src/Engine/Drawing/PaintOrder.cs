using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>An artwork for which its frame had no time: another thread paints it, while the game goes on.</summary>
internal sealed class PaintOrder(Surface surface, Assets assets, Artwork artwork, float scale)
{
    /// <summary>Half of the machine is left to the game and to the graphics driver.</summary>
    private static readonly TaskScheduler Helpers =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler;

    private readonly Task<(SKImage Image, SKRectI Area, PicturePieces Pieces)> _work = Task.Factory.StartNew(
        () =>
        {
            var area = artwork.MeasurePixels(assets, scale);
            var image = surface.Paint(artwork, area, scale, new(assets, null));
            var map = new PictureMap(area.Width, area.Height);
            map.Look(image, 0);
            return (image, area, map.Split());
        },
        CancellationToken.None, TaskCreationOptions.None, Helpers);

    public float Scale => scale;

    /// <summary>Somebody wanted to draw it.</summary>
    public int LastFrame { get; set; }

    public bool IsReady => _work.IsCompleted;

    /// <summary>Waits until it is ready.</summary>
    public (SKImage Image, SKRectI Area, PicturePieces Pieces) Take() => _work.GetAwaiter().GetResult();

    /// <summary>Waits, too: nobody may go on painting while the program ends.</summary>
    public void Drop()
    {
        Task.WaitAny(_work);
        if (_work.IsCompletedSuccessfully) _work.Result.Image.Dispose();
    }
}
