using System.Diagnostics;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// Many small artworks on one image, so that hundreds of them are drawn in a few strokes. Each belongs to whoever
/// draws with it, and ends with it.
/// </summary>
/// <param name="room">The side of a square for all sprites that will be needed, in units. Growing later would be felt.</param>
public sealed class Atlas(Assets assets, float room = 0) : IDisposable
{
    /// <summary>Neighbours must not shine through when a sprite is turned or scaled.</summary>
    private const int Gap = 2;

    private const int SmallestSide = 1024, GreatestSide = 8192;

    private readonly Dictionary<Artwork, Sprite> _sprites = [];
    private readonly List<Sprite> _missing = [];
    private readonly Painter _painter = new(assets, null);
    private Surface? _target;
    private SKSurface? _surface;
    private SKImage? _image;
    private int _side = SmallestSide, _x, _y, _rowHeight;

    /// <summary>Pixels for one unit.</summary>
    internal float Scale { get; private set; }

    public Sprite Get(Artwork artwork)
    {
        if (_sprites.TryGetValue(artwork, out var sprite)) return sprite;
        _sprites[artwork] = sprite = new(artwork);
        _missing.Add(sprite);
        return sprite;
    }

    public void Dispose()
    {
        _image?.Dispose();
        _surface?.Dispose();
        (_image, _surface, _target) = (null, null, null);
    }

    /// <summary>The image with everything that was asked for, at the painter's scale.</summary>
    internal SKImage Image(Painter painter)
    {
        var target = painter.Surface;
        // At another size, nothing that was there may be missing.
        var canWait = _surface is null || Scale == painter.Scale;
        if (_surface is null || Scale != painter.Scale || target.Gpu != _target!.Gpu || target.ColorType != _target.ColorType)
        {
            _side = SmallestSide;
            Restart(target, painter.Scale);
        }
        if (_missing.Count > 0)
        {
            // The surface must not be shared while it is drawn on, else all of it is copied.
            _image?.Dispose();
            _image = null;
            while (!AddMissing(canWait ? painter : null))
            {
                if (_side == GreatestSide) throw new InvalidOperationException($"{_sprites.Count} sprites are too many for one atlas.");
                _side *= 2;
                Restart(target, Scale);
            }
        }
        return _image ??= target.Finish(_surface!);
    }

    private void Restart(Surface target, float scale)
    {
        Dispose();
        (_target, Scale, _x, _y, _rowHeight) = (target, scale, Gap, Gap, 0);
        while (_side < room * scale && _side < GreatestSide) _side *= 2;
        _surface = target.CreateSimilar(_side, _side);
        _missing.Clear();
        _missing.AddRange(_sprites.Values);
    }

    /// <param name="painter">Tells when the frame has no time for more. Without one, all are added.</param>
    /// <returns>False when there is no room.</returns>
    private bool AddMissing(Painter? painter)
    {
        var added = 0;
        for (; added < _missing.Count && painter?.HasTimeForNew != false; added++)
        {
            var start = Stopwatch.GetTimestamp();
            if (!Add(_missing[added])) return false;
            painter?.CountNew(Stopwatch.GetElapsedTime(start));
        }
        _missing.RemoveRange(0, added);
        if (_missing.Count > 0 && painter is not null) painter.IsBehind = true;
        return true;
    }

    private bool Add(Sprite sprite)
    {
        var bounds = sprite.Artwork.Measure(assets);
        var (width, height) = ((int)MathF.Ceiling(bounds.Width * Scale) + 1, (int)MathF.Ceiling(bounds.Height * Scale) + 1);
        if (_x + width + Gap > _side) (_x, _y, _rowHeight) = (Gap, _y + _rowHeight + Gap, 0);
        if (_y + height + Gap > _side || width + 2 * Gap > _side) return false;

        sprite.Source = SKRectI.Create(_x, _y, width, height);
        sprite.Origin = new(-bounds.Left * Scale, -bounds.Top * Scale);
        var canvas = _surface!.Canvas;
        canvas.Save();
        canvas.ClipRect(sprite.Source);
        canvas.Translate(_x + sprite.Origin.X, _y + sprite.Origin.Y);
        canvas.Scale(Scale);
        _painter.Begin(_target! with { Canvas = canvas, Width = _side, Height = _side }, Scale);
        sprite.Artwork.Paint(_painter);
        canvas.Restore();
        (_x, _rowHeight) = (_x + width + Gap, Math.Max(_rowHeight, height));
        return true;
    }
}
