using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A canvas of pixels and what an image needs to know to be drawn on it fast.</summary>
/// <param name="Gpu">The graphics context that images are baked in; null on a plain surface in memory.</param>
public sealed record Surface(SKCanvas Canvas, int Width, int Height, SKColorType ColorType, GRContext? Gpu)
{
    /// <summary>The processor draws, though there is a graphics context: images take the game's own memory.</summary>
    public bool IsSoftware { get; init; }

    /// <summary>An empty surface whose pictures are copied onto this one without conversion.</summary>
    public SKSurface CreateSimilar(int width, int height)
    {
        Settle();
        var info = new SKImageInfo(width, height, ColorType, SKAlphaType.Premul);
        var surface = (Gpu is null ? SKSurface.Create(info) : SKSurface.Create(Gpu, true, info))
            ?? throw new InvalidOperationException($"No room for a picture of {width} × {height} pixels.");
        // In memory it is empty from the start. Writing that down would take longer than all that is drawn on it, and the memory of what stays empty.
        if (Gpu is null) return surface;
        surface.Canvas.Clear(SKColors.Transparent);
        // Else it would be busy with two of them.
        Settle();
        return surface;
    }

    /// <summary>Images of one can be drawn on the other without conversion.</summary>
    public bool IsLike(Surface other) => Gpu == other.Gpu && ColorType == other.ColorType;

    /// <summary>
    /// Waits until all is drawn, before and after a similar surface is drawn on. Software OpenGL never forgets that two
    /// pictures were drawn at a time: all images on the second one stay in memory, and later it waits in each frame that
    /// uses it, until all before it is drawn. A graphics card does all of it in its own time.
    /// </summary>
    public void Settle()
    {
        if (IsSoftware) Gpu?.Flush(submit: true, synchronous: true);
    }

    /// <summary>The picture on a similar surface, finished.</summary>
    public SKImage Finish(SKSurface similar)
    {
        Settle();
        return similar.Snapshot();
    }

    /// <summary>The same picture where it is copied onto this surface without conversion. Ends the old one.</summary>
    public SKImage HandOver(SKImage picture)
    {
        if (Gpu is null) return picture;
        using (picture) return picture.ToTextureImage(Gpu, mipmapped: false, budgeted: true);
    }

    /// <summary>
    /// Paints in memory: a graphics driver compiles a program for each new kind of stroke, and the game would stand still
    /// for it.
    /// </summary>
    /// <param name="part">What is painted of the artwork, in pixels from its zero point.</param>
    internal SKImage Paint(Artwork artwork, SKRectI part, float scale, Painter painter)
    {
        var info = new SKImageInfo(part.Width, part.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
        var pixels = new SKBitmap(info, SKBitmapAllocFlags.ZeroPixels);
        using (var memory = SKSurface.Create(info, pixels.GetPixels(), pixels.RowBytes))
        {
            memory.Canvas.Translate(-part.Left, -part.Top);
            memory.Canvas.Scale(scale);
            painter.Begin(new(memory.Canvas, part.Width, part.Height, info.ColorType, null), scale);
            artwork.Paint(painter);
        }
        // A driver that has to convert the pixels would do it by drawing them. In place, since several threads paint large grounds at a time.
        if (ColorType == SKColorType.Rgba8888) SKSwizzle.SwapRedBlue(pixels.GetPixels(), part.Width * part.Height);
        return SKImage.FromPixels(
            new SKPixmap(info.WithColorType(ColorType), pixels.GetPixels(), pixels.RowBytes), static (_, bitmap) => ((SKBitmap)bitmap!).Dispose(), pixels);
    }
}
