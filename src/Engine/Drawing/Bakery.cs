using System.Diagnostics;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Keeps artworks that were drawn once, as sharp as the screen shows them. Small ones share the images of <see cref="BakeryPage"/>.</summary>
internal sealed class Bakery(Assets assets)
{
    /// <summary>What was baked for another size of the window serves nobody who does not ask for it soon.</summary>
    private const int FramesUntilForgotten = 900, FramesUntilOutdated = 90;

    private readonly Dictionary<(Artwork Artwork, float Zoom), Baked> _baked = [];
    private readonly List<BakeryPage> _pages = [];
    private readonly Painter _painter = new(assets, null);
    private Surface? _surface;
    private float _scale;
    private int _frame;
    private TimeSpan _busy;

    /// <summary>As long a frame may be busy with new artworks. What it can't do, the next ones do; nothing is seen of it until then.</summary>
    public TimeSpan Most { get; set; } = TimeSpan.MaxValue;

    public bool HasTime => _busy <= Most;

    /// <summary>Something is missing in this frame, since there was no time for it.</summary>
    public bool IsBehind { get; set; }

    /// <summary>Others are busy with new artworks, too.</summary>
    public void Count(TimeSpan time) => _busy += time;

    public void Begin(Surface surface, float scale)
    {
        if (_surface is not null && (surface.Gpu != _surface.Gpu || surface.ColorType != _surface.ColorType)) Clear();
        (_surface, _scale, _busy, IsBehind) = (surface, scale, default, false);
        if (++_frame % 60 == 0) Forget();
        foreach (var page in _pages) page.Finish();
    }

    public Baked? Get(Artwork artwork, float zoom)
    {
        if (!_baked.TryGetValue((artwork, zoom), out var baked))
        {
            // Behind a ground that is missing, everything would be seen.
            if (!HasTime && !artwork.IsOpaque)
            {
                IsBehind = true;
                return null;
            }
            _baked[(artwork, zoom)] = baked = Bake(artwork, zoom);
        }
        // After the scale has changed, the old images do for some frames.
        else if (HasTime && (baked.Scale != _scale * zoom || baked.Page.IsSparse))
        {
            Release(baked);
            _baked[(artwork, zoom)] = baked = Bake(artwork, zoom);
        }
        baked.LastFrame = _frame;
        return baked;
    }

    private Baked Bake(Artwork artwork, float zoom)
    {
        var start = Stopwatch.GetTimestamp();
        var scale = _scale * zoom;
        var bounds = artwork.Measure(assets);
        // Whole pixels from the artwork's own zero point, so that a copy of it stays sharp.
        var area = SKRectI.Ceiling(new(bounds.Left * scale, bounds.Top * scale, bounds.Right * scale, bounds.Bottom * scale), outwards: true);
        var (page, place) = Place(Math.Max(1, area.Width), Math.Max(1, area.Height));
        var canvas = page.Canvas;
        var (baked, saves) = (new Baked(page, place, new(area.Left, area.Top), scale), canvas.Save());
        canvas.ClipRect(place);
        canvas.Translate(place.Left - area.Left, place.Top - area.Top);
        canvas.Scale(scale);
        _painter.Begin(_surface! with { Canvas = canvas }, scale);
        try
        {
            artwork.Paint(_painter);
        }
        catch
        {
            // Its neighbours on the page must not suffer from it.
            canvas.RestoreToCount(saves);
            Release(baked);
            throw;
        }
        canvas.RestoreToCount(saves);
        _busy += Stopwatch.GetElapsedTime(start);
        return baked;
    }

    private (BakeryPage Page, SKRectI Place) Place(int width, int height)
    {
        // A screen's worth of small things fits on a page or two.
        var side = Math.Clamp((int)(2048 * _scale) / 1024 * 1024, 1024, 4096);
        if (width <= side / 2 && height <= side / 4)
        {
            foreach (var page in _pages)
                if (page.TryPlace(width, height) is { } place) return (page, place);
        }
        else side = 0;
        var added = side > 0 ? new BakeryPage(_surface!, side, side) : new(_surface!, width, height);
        _pages.Add(added);
        return (added, added.TryPlace(width, height)!.Value);
    }

    private void Release(Baked baked)
    {
        baked.Page.Release(baked.Source);
        if (!baked.Page.IsEmpty) return;
        _pages.Remove(baked.Page);
        baked.Page.Dispose();
    }

    private void Forget()
    {
        foreach (var (key, baked) in _baked)
        {
            if (_frame - baked.LastFrame < (baked.Scale == _scale * key.Zoom ? FramesUntilForgotten : FramesUntilOutdated)) continue;
            Release(baked);
            _baked.Remove(key);
        }
    }

    private void Clear()
    {
        foreach (var page in _pages) page.Dispose();
        _pages.Clear();
        _baked.Clear();
    }

    /// <param name="Source">Its place on the page.</param>
    /// <param name="Offset">Where it begins, in its own pixels, seen from the artwork's zero point.</param>
    internal sealed record Baked(BakeryPage Page, SKRectI Source, SKPointI Offset, float Scale)
    {
        public int LastFrame { get; set; }
    }
}
