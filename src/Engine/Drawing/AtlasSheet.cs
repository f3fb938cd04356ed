using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>An atlas at one scale: an image on which its sprites stand, in the order of their coming.</summary>
internal sealed class AtlasSheet(Surface target, float scale) : IDisposable
{
    /// <summary>Neighbours must not shine through when a sprite is turned or scaled.</summary>
    private const int Gap = 2;

    /// <summary>Rows that are a power of two long push each other out of the processor's cache.</summary>
    private const int Offset = 16;

    private static readonly SKSamplingOptions Copy = new(SKFilterMode.Nearest);
    private static readonly SKPaint Replace = new() { BlendMode = SKBlendMode.Src };

    private readonly Shelves _shelves = new(Math.Clamp((int)(2048 * scale), 1024, 4096), Gap);
    private readonly List<(SKRectI Source, SKPointI Origin)> _places = [];
    private SKSurface? _surface;
    private SKImage? _image;

    /// <summary>Pixels for one unit.</summary>
    public float Scale => scale;

    public IReadOnlyList<(SKRectI Source, SKPointI Origin)> Places => _places;

    public SKImage Image => _image ??= target.Finish(_surface ?? Grow());

    public bool Suits(Surface other) => other.Gpu == target.Gpu && other.ColorType == target.ColorType;

    public void Add(Artwork artwork, Painter painter)
    {
        var area = artwork.MeasurePixels(painter.Assets, scale);
        using var image = target.Paint(artwork, area, scale, painter);
        using var pixels = image.PeekPixels();
        var seen = pixels.FindSeen();
        if (seen.Width > _shelves.Width) throw new InvalidOperationException($"{artwork.GetType().Name} is too wide for an atlas.");
        SKRectI place;
        while (!_shelves.TryPlace(seen.Size, out place)) Grow();
        // Beside the image's edge, too, there has to be something empty.
        place.Offset(Gap, Gap);

        if (_image is not null)
        {
            target.Settle();
            // The surface must not be shared while it is drawn on, else all of it is copied.
            _image.Dispose();
            _image = null;
        }
        _surface!.Canvas.DrawImage(image, seen, place, Copy, Replace);
        _places.Add((place, new(-area.Left - seen.Left, -area.Top - seen.Top)));
    }

    public void Dispose()
    {
        _image?.Dispose();
        _surface?.Dispose();
    }

    /// <summary>All sprites keep their places.</summary>
    private SKSurface Grow()
    {
        _shelves.Grow(_shelves.Width / (_surface is null ? 2 : 4));
        var larger = target.CreateSimilar(_shelves.Width + Offset, _shelves.Height + 2 * Gap);
        if (_surface is not null)
        {
            using var image = _surface.Snapshot();
            larger.Canvas.DrawImage(image, 0, 0, Copy, Replace);
            _surface.Dispose();
        }
        return _surface = larger;
    }
}
