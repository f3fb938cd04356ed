using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A canvas of pixels, with everything that is needed to create images that can be drawn on it fast.</summary>
/// <param name="Gpu">The graphics context to which images are handed over. Null if the canvas is in main memory.</param>
public sealed record Surface(SKCanvas Canvas, int Width, int Height, SKColorType ColorType, GRContext? Gpu)
{
    /// <summary>Whether the processor draws, though there is a graphics context. Images are in main memory then, too.</summary>
    public bool IsSoftware { get; init; }

    /// <summary>Creates an empty surface. Its images can be drawn on this one without conversion.</summary>
    public SKSurface CreateSimilar(int width, int height)
    {
        Settle();
        var info = new SKImageInfo(width, height, ColorType, SKAlphaType.Premul);
        var surface = (Gpu is null ? SKSurface.Create(info) : SKSurface.Create(Gpu, true, info))
            ?? throw new InvalidOperationException($"No room for a picture of {width} × {height} pixels.");
        // A new surface in main memory is empty. Clearing it would take longer than all that is drawn on it, and would also use memory for
        // the parts that stay empty.
        if (Gpu is null) return surface;
        surface.Canvas.Clear(SKColors.Transparent);
        // Otherwise software OpenGL would draw on both surfaces at the same time.
        Settle();
        return surface;
    }

    /// <summary>Whether images for one surface can be drawn on the other without conversion.</summary>
    public bool IsLike(Surface other) => Gpu == other.Gpu && ColorType == other.ColorType;

    /// <summary>
    /// Waits until software OpenGL has drawn everything. Called before and after something is drawn on a similar surface: if software
    /// OpenGL ever draws on both at the same time, it never frees the images on the second one, and each frame that uses it is slower. With
    /// a graphics card, this does nothing.
    /// </summary>
    public void Settle()
    {
        if (IsSoftware) Gpu?.Flush(submit: true, synchronous: true);
    }

    /// <summary>Returns the image on a similar surface, when it is completely drawn.</summary>
    public SKImage Finish(SKSurface similar)
    {
        Settle();
        return similar.Snapshot();
    }

    /// <summary>
    /// Hands an image over to the graphics context, so that it is drawn without conversion, and disposes of the old one. Without a graphics
    /// context, returns the same image.
    /// </summary>
    public SKImage HandOver(SKImage picture)
    {
        if (Gpu is null) return picture;
        using (picture) return picture.ToTextureImage(Gpu, mipmapped: false, budgeted: true);
    }

    /// <summary>
    /// Paints an artwork into an image in main memory. On the graphics context, the driver would first compile a program for each new kind
    /// of shape, and the game would stall.
    /// </summary>
    /// <param name="part">The rectangle of the artwork that is painted, in pixels from its zero point.</param>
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
        // The colours are converted here, since a driver would draw the image to do so. It is done in place, as several threads may be
        // painting large backgrounds.
        if (ColorType == SKColorType.Rgba8888) SKSwizzle.SwapRedBlue(pixels.GetPixels(), part.Width * part.Height);
        return SKImage.FromPixels(
            new SKPixmap(info.WithColorType(ColorType), pixels.GetPixels(), pixels.RowBytes), static (_, bitmap) => ((SKBitmap)bitmap!).Dispose(), pixels);
    }
}
