using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// A drawing that looks the same whenever its values are the same: it is drawn once into an image, which then is
/// only copied. Make a new one when something changes; equal ones share their image.
/// </summary>
public abstract record Artwork
{
    /// <summary>All that it covers, with shadows and outlines.</summary>
    public abstract SKRect Measure(Assets assets);

    /// <summary>Whether it fills all of its measure: then nothing behind it has to be mixed in.</summary>
    public virtual bool IsOpaque => false;

    /// <summary>Whether neighbouring pixels are so much alike that nobody sees which of them is copied.</summary>
    public virtual bool IsSoft => false;

    internal bool IsSoftGround => IsOpaque && IsSoft;

    /// <summary>The same in whole pixels from the artwork's own zero point, so that a copy of it stays sharp.</summary>
    internal SKRectI MeasurePixels(Assets assets, float scale)
    {
        var bounds = Measure(assets);
        var pixels = SKRectI.Ceiling(new(bounds.Left * scale, bounds.Top * scale, bounds.Right * scale, bounds.Bottom * scale), outwards: true);
        return SKRectI.Create(pixels.Left, pixels.Top, Math.Max(1, pixels.Width), Math.Max(1, pixels.Height));
    }

    /// <summary>
    /// Runs once for each size on the screen, so it may take its time and make objects. Often that is on another thread, so it reads
    /// nothing that changes.
    /// </summary>
    public abstract void Paint(Painter painter);
}
