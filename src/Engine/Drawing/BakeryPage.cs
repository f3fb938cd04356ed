using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>An image that many baked artworks share: what follows each other from the same image is drawn in one stroke.</summary>
internal sealed class BakeryPage : IDisposable
{
    /// <summary>Neighbours must not shine through where one is stretched.</summary>
    private const int Gap = 1;

    /// <summary>Pixels that the page takes over in one frame.</summary>
    private const int MostTaken = 200_000;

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

    /// <summary>For a single picture, which it takes over.</summary>
    public BakeryPage(Surface target, SKImage picture) : this(target, picture.Width, picture.Height)
    {
        _shelves.TryPlace(new(picture.Width, picture.Height), out _);
        (_image, _living) = (target.Take(picture), 1);
    }

    public int Width => _shelves.Width;

    public bool IsEmpty => _living == 0;

    /// <summary>What a place of the page is copied from in this frame.</summary>
    public (SKImage Image, SKRectI Source) Find(SKRectI place)
    {
        foreach (var (picture, part) in _fresh)
            if (part == place) return (picture, SKRectI.Create(place.Width, place.Height));
        return (_image!, place);
    }

    /// <summary>What is new goes onto the image that all share. Call it before anything is drawn, else that would have to be finished first.</summary>
    /// <returns>Whether there was anything.</returns>
    public bool TakeFresh()
    {
        if (_fresh.Count == 0) return false;
        _surface ??= _target.CreateSimilar(_shelves.Width, _shelves.Height);
        _target.Settle();
        // While an image of it is kept, drawing on a surface would copy all of it.
        _image?.Dispose();
        foreach (var place in _left) _surface.Canvas.DrawRect(place, Empty);
        _left.Clear();
        var (taken, pixels) = (0, 0);
        for (; taken < _fresh.Count && pixels < MostTaken; taken++)
        {
            var (picture, place) = _fresh[taken];
            _surface.Canvas.DrawImage(picture, place.Left, place.Top, Copy, Replace);
            picture.Dispose();
            pixels += place.Width * place.Height;
        }
        _fresh.RemoveRange(0, taken);
        _image = _target.Finish(_surface);
        return true;
    }

    /// <summary>Takes the picture over, if there is room for it.</summary>
    public bool TryAdd(SKImage picture, out SKRectI place)
    {
        if (!_shelves.TryPlace(new(picture.Width, picture.Height), out place)) return false;
        _fresh.Add((picture, place));
        _living++;
        return true;
    }

    public void Release(SKRectI place)
    {
        if (_fresh.FindIndex(fresh => fresh.Place == place) is >= 0 and var index)
        {
            _fresh[index].Picture.Dispose();
            _fresh.RemoveAt(index);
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
