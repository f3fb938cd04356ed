using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>The image of an artwork. It is ordered, then painted by another thread, then ready to be drawn with.</summary>
internal sealed class Baked(PaintOrder order, float scale) : IDisposable
{
    public PaintOrder Order => order;

    /// <summary>Pixels for one unit of the artwork.</summary>
    public float Scale => scale;

    /// <summary>Nothing until it is ready.</summary>
    public SKImage? Image { get; private set; }

    /// <summary>What it covers, in its own pixels, seen from the artwork's zero point. Known as soon as it is painted.</summary>
    public SKRectI Area => order.Take().Area;

    /// <summary>What has to be drawn of it.</summary>
    public PicturePieces Pieces => order.Take().Pieces;

    public int Pixels => Area.Width * Area.Height;

    /// <summary>The last one in which somebody wanted to draw with it.</summary>
    public int LastFrame { get; set; }

    public void Finish(Surface surface) => Image = surface.HandOver(order.Take().Image);

    public void Dispose()
    {
        if (Image is null) order.Drop();
        else Image.Dispose();
    }
}
