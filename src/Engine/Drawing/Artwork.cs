using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// The description of a drawing. It is painted into an image once, which is then copied in each frame. Equal records share an image, so a
/// drawing that changes is replaced by a new record.
/// </summary>
public abstract record Artwork
{
    /// <summary>The rectangle that the drawing covers, with its shadows and outlines, seen from the artwork's zero point.</summary>
    public abstract SKRect Measure(Assets assets);

    /// <summary>Whether the drawing fills its whole rectangle without any transparency. Then its image is drawn faster.</summary>
    public virtual bool IsOpaque => false;

    /// <summary>Whether the drawing has no sharp edges, like a gradient. Then its image may be enlarged or moved without smoothing.</summary>
    public virtual bool IsSoft => false;

    internal bool IsSoftGround => IsOpaque && IsSoft;

    /// <summary>The rectangle of <see cref="Measure"/>, enlarged to whole pixels, so that copies of the image stay sharp.</summary>
    internal SKRectI MeasurePixels(Assets assets, float scale)
    {
        var bounds = Measure(assets);
        var pixels = SKRectI.Ceiling(new(bounds.Left * scale, bounds.Top * scale, bounds.Right * scale, bounds.Bottom * scale), outwards: true);
        return SKRectI.Create(pixels.Left, pixels.Top, Math.Max(1, pixels.Width), Math.Max(1, pixels.Height));
    }

    /// <summary>
    /// Paints the drawing. Called once for each size on the screen, often on another thread: it may be slow, but must not read anything
    /// that changes.
    /// </summary>
    public abstract void Paint(Painter painter);
}
