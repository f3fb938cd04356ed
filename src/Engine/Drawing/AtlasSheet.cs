using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>The image of an atlas at one scale, with its sprites in the order in which they were added.</summary>
/// <param name="height">The expected height in pixels, as the whole image is copied when it has to grow later. Null if it isn't known.</param>
internal sealed class AtlasSheet(Surface target, float scale, int? height = null) : IDisposable
{
    /// <summary>
    /// The empty pixels between two sprites. Otherwise, a sprite's neighbour would be seen at its edge if the sprite is rotated or scaled.
    /// </summary>
    private const int Gap = 2;

    /// <summary>The first height of the image as a share of its width. Everything that a battle begins with fits on it.</summary>
    private const float FirstHeight = 0.625f;

    /// <summary>The highest value of a pixel that counts as empty: its alpha is 2 out of 255.</summary>
    private const uint MostUnseen = 0x02FFFFFF;

    private static readonly SKSamplingOptions Copy = new(SKFilterMode.Nearest);
    private static readonly SKPaint Replace = new() { BlendMode = SKBlendMode.Src };

    private readonly ShelfPacker _shelves = new(WidthAt(scale), Gap);
    private readonly List<(SKRectI Source, SKPointI Origin)> _places = [];
    private readonly Queue<PaintOrder> _orders = [];
    private SKSurface? _surface;

    /// <summary>The height of the shelves for which the surface was made, in pixels.</summary>
    private int _height;

    private SKImage? _image;

    /// <summary>Pixels per canvas unit.</summary>
    public float Scale => scale;

    public IReadOnlyList<(SKRectI Source, SKPointI Origin)> Places => _places;

    public SKImage Image => _image ??= target.Finish(_surface ??= target.CreateSimilar(ShelfPacker.Offset, ShelfPacker.Offset + 1));

    /// <summary>Creates an empty sheet for another scale, with enough room for the same sprites.</summary>
    public AtlasSheet CreateNext(Surface surface, float other) =>
        new(surface, other, (int)(_shelves.Height * other / scale * other / scale * _shelves.Width / WidthAt(other)));

    /// <summary>Whether the image can be drawn on a surface without conversion.</summary>
    public bool Suits(Surface other) => other.IsLike(target);

    /// <summary>Copies the sprites that are painted by now onto the image. The others are reported to the painter as missing.</summary>
    public void Fill(IReadOnlyList<Sprite> sprites, Painter painter)
    {
        Order(sprites, painter);
        while (_orders.TryPeek(out var order) && painter.MayPlace(order))
        {
            _orders.Dequeue();
            Add(order);
        }
        Miss(sprites, painter);
    }

    /// <summary>Reports all sprites to the painter that aren't on the image yet.</summary>
    public void Miss(IReadOnlyList<Sprite> sprites, Painter painter)
    {
        Order(sprites, painter);
        foreach (var order in _orders) painter.Miss(order);
    }

    public void Dispose()
    {
        while (_orders.TryDequeue(out var order)) order.Drop();
        _image?.Dispose();
        _surface?.Dispose();
    }

    private void Order(IReadOnlyList<Sprite> sprites, Painter painter)
    {
        while (_places.Count + _orders.Count < sprites.Count) _orders.Enqueue(painter.Order(sprites[_places.Count + _orders.Count].Artwork, scale));
    }

    private static int WidthAt(float scale) => Math.Clamp((int)(2048 * scale), 1024, 4096);

    private void Add(PaintOrder order)
    {
        var index = _places.Count;
        // If painting the sprite fails, its place stays empty, and the next frame goes on with the others.
        _places.Add(default);
        using var painting = order.Take();
        using var pixels = painting.Image.PeekPixels();
        var seen = FindSeen(pixels);
        if (seen.Width > _shelves.Width) throw new InvalidOperationException("A sprite is too wide for an atlas.");
        SKRectI place;
        while (!_shelves.TryPlace(seen.Size, out place))
            _shelves.Grow(_shelves.Height > 0 ? _shelves.Width / 4 : height is > 0 and var known ? known : (int)(_shelves.Width * FirstHeight));
        if (_shelves.Height > _height) Grow();
        // Sprites at the image's edge also need empty pixels beside them.
        place.Offset(Gap, Gap);

        if (_image is not null)
        {
            target.Settle();
            // As long as the old image exists, it shares its pixels with the surface, and drawing would copy all of them.
            _image.Dispose();
            _image = null;
        }
        _surface!.Canvas.DrawImage(painting.Image, seen, place, Copy, Replace);
        _places[index] = (place, new(-painting.Area.Left - seen.Left, -painting.Area.Top - seen.Top));
    }

    /// <summary>Makes the surface higher. All sprites keep their places.</summary>
    private void Grow()
    {
        var larger = target.CreateSimilar(_shelves.Width + ShelfPacker.Offset, _shelves.Height + 2 * Gap);
        if (_surface is not null)
        {
            using var image = _surface.Snapshot();
            larger.Canvas.DrawImage(image, 0, 0, Copy, Replace);
            _surface.Dispose();
        }
        (_surface, _height) = (larger, _shelves.Height);
    }

    /// <summary>The part of a painted sprite that isn't empty, and one more pixel on each side, into which the edges are smoothed.</summary>
    private static SKRectI FindSeen(SKPixmap pixels)
    {
        var all = pixels.GetPixelSpan<uint>();
        var width = pixels.Width;
        var (left, top, right, bottom) = (width, 0, 0, 0);
        for (var y = 0; y < pixels.Height; y++)
        {
            var row = all.Slice(y * width, width);
            var first = row.IndexOfAnyExceptInRange(0u, MostUnseen);
            if (first < 0) continue;
            if (right == 0) top = y;
            (left, right, bottom) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExceptInRange(0u, MostUnseen) + 1), y + 1);
        }
        return right == 0 ? new(0, 0, 1, 1) : new(Math.Max(left - 1, 0), Math.Max(top - 1, 0), Math.Min(right + 1, width), Math.Min(bottom + 1, pixels.Height));
    }
}
