using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>An image that many baked artworks share: what follows each other from the same image is drawn in one stroke.</summary>
internal sealed class BakeryPage : IDisposable
{
    /// <summary>Neighbours must not shine through where one is stretched.</summary>
    private const int Gap = 1;

    private readonly Surface _target;
    private readonly SKSurface _surface;
    private readonly int _width, _height;
    private SKImage? _image;
    private bool _isFresh;
    private int _x, _y, _rowHeight, _living, _placed;

    public BakeryPage(Surface target, int width, int height)
    {
        (_target, _width, _height) = (target, width, height);
        _surface = target.CreateSimilar(width, height);
    }

    public int Width => _width;

    public int Size => _width * _height;

    public bool IsEmpty => _living == 0;

    /// <summary>Full, but most of it is used no more: what is left had better move.</summary>
    public bool IsSparse => _placed > _width * _height / 2 && _living < _placed / 4;

    public SKImage Image
    {
        get
        {
            if (_image is null) (_image, _isFresh) = (_surface.Snapshot(), true);
            return _image;
        }
    }

    /// <summary>To draw on. The image is taken anew afterwards.</summary>
    public SKCanvas Canvas
    {
        get
        {
            // While an image of it is kept, drawing on a surface would copy all of it.
            _image?.Dispose();
            _image = null;
            return _surface.Canvas;
        }
    }

    /// <summary>Once for all that was drawn in the last frame: finishing each artwork by itself takes longer than drawing it.</summary>
    public void Finish()
    {
        if (!_isFresh) return;
        _isFresh = false;
        _image?.Dispose();
        _image = _target.Finish(_surface);
    }

    public SKRectI? TryPlace(int width, int height)
    {
        var (x, y, rowHeight) = _x + width <= _width ? (_x, _y, _rowHeight) : (0, _y + _rowHeight + Gap, 0);
        if (IsSparse || x + width > _width || y + height > _height) return null;
        var place = SKRectI.Create(x, y, width, height);
        (_x, _y, _rowHeight) = (x + width + Gap, y, Math.Max(rowHeight, height));
        _living += width * height;
        _placed += width * height;
        return place;
    }

    public void Release(SKRectI place) => _living -= place.Width * place.Height;

    public void Dispose()
    {
        _image?.Dispose();
        _surface.Dispose();
    }
}
