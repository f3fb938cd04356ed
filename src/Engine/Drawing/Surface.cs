using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A canvas of pixels and what an image needs to know to be drawn on it fast.</summary>
/// <param name="Gpu">The graphics context that images are baked in; null on a plain surface in memory.</param>
public sealed record Surface(SKCanvas Canvas, int Width, int Height, SKColorType ColorType, GRContext? Gpu)
{
    private static readonly SKSamplingOptions Copy = new(SKFilterMode.Nearest);
    private static readonly SKPaint Replace = new() { BlendMode = SKBlendMode.Src };

    /// <summary>An empty surface whose pictures are copied onto this one without conversion.</summary>
    public SKSurface CreateSimilar(int width, int height)
    {
        var info = new SKImageInfo(width, height, ColorType, SKAlphaType.Premul);
        var surface = (Gpu is null ? SKSurface.Create(info) : SKSurface.Create(Gpu, true, info))
            ?? throw new InvalidOperationException($"No room for a picture of {width} × {height} pixels.");
        // In memory it is empty from the start. Writing that down would take longer than all that is drawn on it, and the memory of what stays empty.
        if (Gpu is not null) surface.Canvas.Clear(SKColors.Transparent);
        return surface;
    }

    /// <summary>
    /// The picture on a similar surface, finished. Software OpenGL never forgets that a picture was still being drawn
    /// when other work began, and waits at each later use of it: ten times as long as drawing it takes.
    /// </summary>
    public SKImage Finish(SKSurface similar)
    {
        Gpu?.Flush(submit: true, synchronous: true);
        return similar.Snapshot();
    }

    /// <summary>
    /// Paints a part of a similar surface, always in memory: a graphics driver compiles a program for each new kind of
    /// stroke, and the game would stand still for it.
    /// </summary>
    public void PaintPart(SKCanvas similar, SKRectI part, Action<Surface> paint)
    {
        if (Gpu is null)
        {
            var saves = similar.Save();
            similar.ClipRect(part);
            try
            {
                paint(this with { Canvas = similar });
            }
            finally
            {
                // Its neighbours must not suffer from a failure.
                similar.RestoreToCount(saves);
            }
            return;
        }
        using var memory = PaintInMemory(part.Width, part.Height, memory =>
        {
            memory.Canvas.Translate(-part.Left, -part.Top);
            paint(memory);
        });
        using var image = memory.Snapshot();
        similar.DrawImage(image, part.Left, part.Top, Copy, Replace);
    }

    /// <summary>A picture whose pixels can be read.</summary>
    public static SKSurface PaintInMemory(int width, int height, Action<Surface> paint)
    {
        var memory = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        paint(new(memory.Canvas, width, height, SKColorType.Bgra8888, null));
        return memory;
    }
}
