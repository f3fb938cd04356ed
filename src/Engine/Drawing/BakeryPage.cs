using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>An image that many baked artworks share: what follows each other from the same image is drawn in one stroke.</summary>
internal sealed class BakeryPage(Surface target, int width, int height) : IDisposable
{
    /// <summary>Neighbours must not shine through where one is stretched.</summary>
    private const int Gap = 1;

    private static readonly SKSamplingOptions Copy = new(SKFilterMode.Nearest);
    private static readonly SKPaint Replace = new() { BlendMode = SKBlendMode.Src };

    private readonly List<(SKImage Picture, SKRectI Place)> _fresh = [];
    private SKSurface? _surface;
    private SKImage? _image;
    private int _x, _y, _rowHeight, _living, _placed;

    public int Width => width;

    public int Size => width * height;

    public bool IsEmpty => _living == 0;

    /// <summary>Full, but most of it is used no more: what is left had better move.</summary>
    public bool IsSparse => _placed > width * height / 2 && _living < _placed / 4;

    /// <summary>The page takes it over before the next frame.</summary>
    public void Add(SKImage picture, SKRectI place) => _fresh.Add((picture, place));

    /// <summary>What a place of the page is copied from in this frame.</summary>
    public (SKImage Image, SKRectI Source) Find(SKRectI place)
    {
        var isCut = false;
        foreach (var (picture, part) in _fresh)
        {
            if (part == place) return (picture, SKRectI.Create(place.Width, place.Height));
            isCut |= place.Contains(part);
        }
        if (isCut) TakeFresh();
        return (_image!, place);
    }

    public void TakeFresh()
    {
        if (_fresh.Count == 0) return;
        target.Settle();
        // While an image of it is kept, drawing on a surface would copy all of it.
        _image?.Dispose();
        _surface ??= target.CreateSimilar(width, height);
        foreach (var (picture, place) in _fresh)
        {
            _surface.Canvas.DrawImage(picture, place.Left, place.Top, Copy, Replace);
            picture.Dispose();
        }
        _fresh.Clear();
        _image = target.Finish(_surface);
    }

    public SKRectI? TryPlace(SKSizeI size)
    {
        var (x, y, rowHeight) = _x + size.Width <= width ? (_x, _y, _rowHeight) : (0, _y + _rowHeight + Gap, 0);
        if (IsSparse || x + size.Width > width || y + size.Height > height) return null;
        (_x, _y, _rowHeight) = (x + size.Width + Gap, y, Math.Max(rowHeight, size.Height));
        _living += size.Width * size.Height;
        _placed += size.Width * size.Height;
        return SKRectI.Create(x, y, size.Width, size.Height);
    }

    public void Release(SKRectI place) => _living -= place.Width * place.Height;

    public void Dispose()
    {
        foreach (var (picture, _) in _fresh) picture.Dispose();
        _image?.Dispose();
        _surface?.Dispose();
    }
}
