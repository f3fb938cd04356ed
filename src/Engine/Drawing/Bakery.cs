using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Keeps the images of artworks that were drawn once, as sharp as the screen shows them.</summary>
internal sealed class Bakery(Assets assets)
{
    /// <summary>After the scale has changed, the old images do for some frames: all new ones at once would be felt.</summary>
    private const int RenewedEachFrame = 4;

    private const int FramesUntilForgotten = 900;

    private readonly Dictionary<(Artwork Artwork, float Zoom), Baked> _images = [];
    private readonly Painter _painter = new(assets, null);
    private Surface? _surface;
    private float _scale;
    private int _frame, _renewed;

    public void Begin(Surface surface, float scale)
    {
        if (_surface is not null && (surface.Gpu != _surface.Gpu || surface.ColorType != _surface.ColorType)) Clear();
        (_surface, _scale, _renewed) = (surface, scale, 0);
        if (++_frame % 60 == 0) Forget();
    }

    public Baked Get(Artwork artwork, float zoom)
    {
        if (!_images.TryGetValue((artwork, zoom), out var baked)) _images[(artwork, zoom)] = baked = Bake(artwork, zoom);
        else if (baked.Scale != _scale * zoom && _renewed++ < RenewedEachFrame)
        {
            baked.Image.Dispose();
            _images[(artwork, zoom)] = baked = Bake(artwork, zoom);
        }
        baked.LastFrame = _frame;
        return baked;
    }

    private Baked Bake(Artwork artwork, float zoom)
    {
        var scale = _scale * zoom;
        var bounds = artwork.Measure(assets);
        // Whole pixels from the artwork's own zero point, so that a copy of it stays sharp.
        var area = SKRectI.Ceiling(new(bounds.Left * scale, bounds.Top * scale, bounds.Right * scale, bounds.Bottom * scale), outwards: true);
        var surface = _surface!;
        using var target = surface.CreateSimilar(Math.Max(1, area.Width), Math.Max(1, area.Height));
        var canvas = target.Canvas;
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(-area.Left, -area.Top);
        canvas.Scale(scale);
        _painter.Begin(surface with { Canvas = canvas, Width = area.Width, Height = area.Height }, scale);
        artwork.Paint(_painter);
        return new(surface.Finish(target), area.Left, area.Top, scale);
    }

    private void Forget()
    {
        foreach (var (key, baked) in _images)
        {
            if (_frame - baked.LastFrame < FramesUntilForgotten) continue;
            baked.Image.Dispose();
            _images.Remove(key);
        }
    }

    private void Clear()
    {
        foreach (var baked in _images.Values) baked.Image.Dispose();
        _images.Clear();
    }

    /// <param name="Left">Where the image begins, in its own pixels, seen from the artwork's zero point.</param>
    internal sealed record Baked(SKImage Image, int Left, int Top, float Scale)
    {
        public int LastFrame { get; set; }
    }
}
