using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>The image of an artwork at one scale. A helper thread paints it first. Then it is handed over to the surface, and can be drawn.</summary>
internal sealed class CachedImage(PaintOrder order, float scale) : IDisposable
{
    public PaintOrder Order => order;

    /// <summary>Pixels per unit of the artwork.</summary>
    public float Scale => scale;

    /// <summary>The image, ready to be drawn. Null until then.</summary>
    public SKImage? Image { get; private set; }

    /// <summary>The image's rectangle in pixels, seen from the artwork's zero point. Waits until the image is painted.</summary>
    public SKRectI Area => order.Take().Area;

    /// <summary>The parts of the image that have to be drawn. Waits until the image is painted.</summary>
    public PicturePieces Pieces => order.Take().Pieces;

    public int Pixels => Area.Width * Area.Height;

    /// <summary>The number of the last frame in which the image was needed.</summary>
    public int LastFrame { get; set; }

    /// <summary>Hands the painted image over to a surface.</summary>
    public void Finish(Surface surface) => Image = surface.HandOver(order.Take().Image);

    public void Dispose()
    {
        if (Image is null) order.Drop();
        else Image.Dispose();
    }
}
