using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>An atlas at one scale: an image on which its sprites stand, in the order of their coming.</summary>
/// <param name="height">If it is known what will be needed: to grow means to copy all.</param>
internal sealed class AtlasSheet(Surface target, float scale, int? height = null) : IDisposable
{
    /// <summary>Neighbours must not shine through when a sprite is turned or scaled.</summary>
    private const int Gap = 2;

    /// <summary>As a share of the width: room for all that a battle begins with.</summary>
    private const float FirstHeight = 0.625f;

    /// <summary>Hardly a shimmer.</summary>
    private const uint MostUnseen = 0x02FFFFFF;

    private static readonly SKSamplingOptions Copy = new(SKFilterMode.Nearest);
    private static readonly SKPaint Replace = new() { BlendMode = SKBlendMode.Src };

    private readonly Shelves _shelves = new(WidthAt(scale), Gap);
    private readonly List<(SKRectI Source, SKPointI Origin)> _places = [];
    private readonly Queue<PaintOrder> _orders = [];
    private SKSurface? _surface;

    /// <summary>Rows that the surface has.</summary>
    private int _height;

    private SKImage? _image;

    /// <summary>Pixels for one unit.</summary>
    public float Scale => scale;

    public IReadOnlyList<(SKRectI Source, SKPointI Origin)> Places => _places;

    public SKImage Image => _image ??= target.Finish(_surface ??= target.CreateSimilar(Shelves.Offset, Shelves.Offset + 1));

    /// <summary>Gets the same sprites at another scale.</summary>
    public AtlasSheet CreateNext(Surface surface, float other) =>
        new(surface, other, (int)(_shelves.Height * other / scale * other / scale * _shelves.Width / WidthAt(other)));

    public bool Suits(Surface other) => other.IsLike(target);

    /// <summary>Places the sprites that are painted. The frame lacks the others.</summary>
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

    /// <summary>The frame lacks all that was asked for since it was filled.</summary>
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
        // One that fails stays empty, and the others can be drawn in the next frame.
        _places.Add(default);
        using var painting = order.Take();
        using var pixels = painting.Image.PeekPixels();
        var seen = FindSeen(pixels);
        if (seen.Width > _shelves.Width) throw new InvalidOperationException("A sprite is too wide for an atlas.");
        SKRectI place;
        while (!_shelves.TryPlace(seen.Size, out place))
            _shelves.Grow(_shelves.Height > 0 ? _shelves.Width / 4 : height is > 0 and var known ? known : (int)(_shelves.Width * FirstHeight));
        if (_shelves.Height > _height) Grow();
        // Beside the image's edge, too, there has to be something empty.
        place.Offset(Gap, Gap);

        if (_image is not null)
        {
            target.Settle();
            // The surface must not be shared while it is drawn on, else all of it is copied.
            _image.Dispose();
            _image = null;
        }
        _surface!.Canvas.DrawImage(painting.Image, seen, place, Copy, Replace);
        _places[index] = (place, new(-painting.Area.Left - seen.Left, -painting.Area.Top - seen.Top));
    }

    /// <summary>All sprites keep their places.</summary>
    private void Grow()
    {
        var larger = target.CreateSimilar(_shelves.Width + Shelves.Offset, _shelves.Height + 2 * Gap);
        if (_surface is not null)
        {
            using var image = _surface.Snapshot();
            larger.Canvas.DrawImage(image, 0, 0, Copy, Replace);
            _surface.Dispose();
        }
        (_surface, _height) = (larger, _shelves.Height);
    }

    /// <summary>All that is seen, and one more pixel into which the edge is smoothed.</summary>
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
