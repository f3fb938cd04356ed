using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>An atlas at one scale: an image on which its sprites stand in rows, in the order of their coming.</summary>
internal sealed class AtlasSheet(Surface target, float scale, int side) : IDisposable
{
    /// <summary>Neighbours must not shine through when a sprite is turned or scaled.</summary>
    private const int Gap = 2;

    private readonly SKSurface _surface = target.CreateSimilar(side, side);
    private readonly List<(SKRectI Source, SKPoint Origin)> _places = [];
    private SKImage? _image;
    private int _x = Gap, _y = Gap, _rowHeight;

    /// <summary>Pixels for one unit.</summary>
    public float Scale => scale;

    public int Side => side;

    public IReadOnlyList<(SKRectI Source, SKPoint Origin)> Places => _places;

    public SKImage Image => _image ??= target.Finish(_surface);

    public bool Suits(Surface other) => other.Gpu == target.Gpu && other.ColorType == target.ColorType;

    /// <returns>False when there is no room.</returns>
    public bool TryAdd(Artwork artwork, Painter painter)
    {
        var bounds = artwork.Measure(painter.Assets);
        var (width, height) = ((int)MathF.Ceiling(bounds.Width * scale) + 1, (int)MathF.Ceiling(bounds.Height * scale) + 1);
        if (_x + width + Gap > side) (_x, _y, _rowHeight) = (Gap, _y + _rowHeight + Gap, 0);
        if (_y + height + Gap > side || width + 2 * Gap > side) return false;

        // The surface must not be shared while it is drawn on, else all of it is copied.
        _image?.Dispose();
        _image = null;
        var (source, origin) = (SKRectI.Create(_x, _y, width, height), new SKPoint(-bounds.Left * scale, -bounds.Top * scale));
        target.PaintPart(_surface.Canvas, source, part =>
        {
            part.Canvas.Translate(source.Left + origin.X, source.Top + origin.Y);
            part.Canvas.Scale(scale);
            painter.Begin(part, scale);
            artwork.Paint(painter);
        });
        _places.Add((source, origin));
        (_x, _rowHeight) = (_x + width + Gap, Math.Max(_rowHeight, height));
        return true;
    }

    public void Dispose()
    {
        _image?.Dispose();
        _surface.Dispose();
    }
}
