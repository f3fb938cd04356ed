using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>An image that many baked artworks share: what follows each other from the same image is drawn in one stroke.</summary>
internal sealed class BakeryPage : IDisposable
{
    /// <summary>Neighbours must not shine through where one is stretched.</summary>
    private const int Gap = 1;

    private static readonly SKSamplingOptions Copy = new(SKFilterMode.Nearest);
    private static readonly SKPaint Replace = new() { BlendMode = SKBlendMode.Src };

    private static readonly SKPaint Empty = new() { BlendMode = SKBlendMode.Clear };

    private readonly Surface _target;
    private readonly Shelves _shelves;
    private readonly List<(SKImage Picture, SKRectI Place)> _fresh = [];
    private readonly List<SKRectI> _left = [];
    private SKSurface? _surface;
    private SKImage? _image;
    private int _living;

    public BakeryPage(Surface target, int width, int height)
    {
        (_target, _shelves) = (target, new(width, Gap));
        _shelves.Grow(height);
    }

    public int Width => _shelves.Width;

    public int Size => _shelves.Width * _shelves.Height;

    public bool IsEmpty => _living == 0;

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
        _target.Settle();
        // While an image of it is kept, drawing on a surface would copy all of it.
        _image?.Dispose();
        _surface ??= _target.CreateSimilar(_shelves.Width, _shelves.Height);
        foreach (var place in _left) _surface.Canvas.DrawRect(place, Empty);
        _left.Clear();
        foreach (var (picture, place) in _fresh)
        {
            _surface.Canvas.DrawImage(picture, place.Left, place.Top, Copy, Replace);
            picture.Dispose();
        }
        _fresh.Clear();
        _image = _target.Finish(_surface);
    }

    public bool TryPlace(SKSizeI size, out SKRectI place)
    {
        if (!_shelves.TryPlace(size, out place)) return false;
        _living++;
        return true;
    }

    public void Release(SKRectI place)
    {
        for (var i = _fresh.Count - 1; i >= 0; i--)
        {
            if (!place.Contains(_fresh[i].Place)) continue;
            _fresh[i].Picture.Dispose();
            _fresh.RemoveAt(i);
        }
        _shelves.Release(place);
        if (_surface is not null) _left.Add(place);
        _living--;
    }

    public void Dispose()
    {
        foreach (var (picture, _) in _fresh) picture.Dispose();
        _image?.Dispose();
        _surface?.Dispose();
    }
}
