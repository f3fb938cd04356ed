using System.Diagnostics;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>What is painted at once, however long it takes.</summary>
internal enum Haste
{
    /// <summary>Nobody sees it yet.</summary>
    None,

    /// <summary>Behind a ground that is missing, everything would be seen.</summary>
    Grounds,

    All,
}

/// <summary>Keeps artworks that were drawn once, as sharp as the screen shows them. Small ones share the images of <see cref="BakeryPage"/>.</summary>
internal sealed class Bakery(Assets assets)
{
    /// <summary>What was baked for another size of the window serves nobody who does not ask for it soon.</summary>
    private const int FramesUntilForgotten = 900, FramesUntilOutdated = 90;

    /// <summary>Pixels of all images. For more, those make room that were not seen for longest, but never what is seen now.</summary>
    private const int MostKept = 5 << 20;

    /// <summary>What is higher has an image of its own: beside it, much would stay empty.</summary>
    private const int MostHeightShared = 256;

    /// <summary>Coarse grounds that are kept for the next time they are needed at once.</summary>
    private const int MostCoarse = 16;

    /// <summary>Pixels for one unit.</summary>
    private const float MostForSoft = 0.25f;

    /// <summary>Taken over by the graphics driver in 0.1 µs, if it needs new memory for them. That happens later, while the frame is drawn.</summary>
    private const int PixelsInTick = 6;

    private readonly Dictionary<(Artwork Artwork, float Zoom), Baked> _baked = [];
    private readonly Dictionary<(Artwork Artwork, float Zoom), PaintOrder> _orders = [];
    private readonly Dictionary<(Artwork Artwork, float Zoom), Painting> _coarse = [];
    private readonly List<BakeryPage> _pages = [];
    private Surface? _surface;
    private float _scale, _coming;
    private int _frame, _kept;
    private bool _hasLacked, _hasTaken;
    private TimeSpan _busy;

    /// <summary>As long a frame may be busy with new artworks. What it can't do, the next ones do; nothing is seen of it until then.</summary>
    public TimeSpan Most { get; set; } = TimeSpan.MaxValue;

    public TimeSpan TimeLeft => Most == TimeSpan.MaxValue ? Most : Most - _busy;

    private bool HasTime => _busy <= Most;

    /// <summary>To take over what others have painted needs time, too. One is always possible.</summary>
    private bool CanTake => HasTime || !_hasTaken;

    /// <summary>What is painted even if the frame has no time for it.</summary>
    public Haste Haste { get; set; } = Haste.Grounds;

    /// <summary>Something is missing in this frame, or not yet as sharp as it will be, since there was no time for it.</summary>
    public bool IsBehind { get; set; }

    /// <summary>Something is missing.</summary>
    public bool IsLacking { get; private set; }

    /// <summary>Others are busy with new artworks, too.</summary>
    public void Count(TimeSpan time) => _busy += time;

    /// <param name="coming">The scale to get ready for.</param>
    /// <param name="isFrame">Not a picture that is taken in between: that may leave out what is seen all the time.</param>
    public void Begin(Surface surface, float scale, float coming, bool isFrame)
    {
        if (_surface is not null && (surface.Gpu != _surface.Gpu || surface.ColorType != _surface.ColorType)) Clear();
        (_surface, _scale, _coming, _busy, IsBehind) = (surface, scale, coming, default, false);
        (_hasLacked, IsLacking, _hasTaken) = (IsLacking, false, false);
        if (isFrame && ++_frame % 60 == 0) Forget();
        TakeFresh();
    }

    /// <summary>One page is always possible, the others have half of the time: some is left for what is seen for the first time.</summary>
    private void TakeFresh()
    {
        var (start, most) = (Stopwatch.GetTimestamp(), Most / 2);
        foreach (var page in _pages)
        {
            if (!page.TakeFresh()) continue;
            _busy = Stopwatch.GetElapsedTime(start);
            if (_busy < most) continue;
            _busy = most;
            return;
        }
    }

    public Baked? Get(Artwork artwork, float x, float y, float zoom)
    {
        if (!_baked.TryGetValue((artwork, zoom), out var baked))
        {
            if (IsFar(x, y)) return null;
            var start = Stopwatch.GetTimestamp();
            baked = Bake(artwork, zoom);
            _busy += Stopwatch.GetElapsedTime(start);
            if (baked is null)
            {
                IsBehind = IsLacking = true;
                return null;
            }
            _baked[(artwork, zoom)] = baked;
        }
        baked.LastFrame = _frame;
        if (baked.Scale != Fit(artwork, _coming) * zoom) _baked[(artwork, zoom)] = baked = Renew(baked, artwork, zoom);
        return baked;
    }

    /// <summary>
    /// Most of a long list lies far above or below the screen. The corner must do: to measure a text in each frame would
    /// take too long. So it has to be farther away than anything is high.
    /// </summary>
    private bool IsFar(float x, float y)
    {
        var place = _surface!.Canvas.TotalMatrix.MapPoint(x, y).Y / _surface.Height;
        return place is < -4 or > 1.4f;
    }

    /// <summary>To software OpenGL, reading a large image is most of the work. A soft ground needs few pixels.</summary>
    private static float Fit(Artwork artwork, float scale) => artwork.IsSoftGround ? Math.Min(scale, MostForSoft) : scale;

    /// <summary>Nothing if there is no time for it.</summary>
    private Baked? Bake(Artwork artwork, float zoom)
    {
        var scale = Fit(artwork, _scale) * zoom;
        if (Most == TimeSpan.MaxValue) return Keep(Painting.Of(artwork, scale, _surface!, assets));
        var isGround = Haste == Haste.Grounds && artwork.IsGround;
        var coarse = isGround ? Painting.CoarseScale(artwork, scale, assets) : null;
        if (isGround && coarse is null) return Keep(Painting.Of(artwork, scale, _surface!, assets));
        var order = Order(artwork, zoom, scale);
        if (Haste == Haste.All || order.IsReady && CanTake) return Take(order, artwork, zoom);
        if (coarse is { } few)
        {
            if (!_coarse.TryGetValue((artwork, zoom), out var kept)) KeepCoarse(artwork, zoom, kept = Painting.Of(artwork, few, _surface!, assets));
            return Keep(kept.Copy());
        }
        return Haste == Haste.Grounds && HasTime && order.WaitFor(Most - _busy) ? Take(order, artwork, zoom) : null;
    }

    private PaintOrder Order(Artwork artwork, float zoom, float scale)
    {
        if (_orders.TryGetValue((artwork, zoom), out var order) && order.Scale != scale)
        {
            order.Drop();
            order = null;
        }
        if (order is null) _orders[(artwork, zoom)] = order = new(_surface!, assets, artwork, scale);
        order.LastFrame = _frame;
        return order;
    }

    private Baked Take(PaintOrder order, Artwork artwork, float zoom)
    {
        _orders.Remove((artwork, zoom));
        var painting = order.Take();
        if (painting.Coarse is { } coarse) KeepCoarse(artwork, zoom, coarse);
        return Keep(painting);
    }

    private void KeepCoarse(Artwork artwork, float zoom, Painting coarse)
    {
        if (_coarse.Remove((artwork, zoom), out var old) || _coarse.Count == MostCoarse && _coarse.Remove(_coarse.Keys.First(), out old)) old.Dispose();
        _coarse[(artwork, zoom)] = coarse;
    }

    /// <summary>The new image takes the old one's place when its size has come. What is missing altogether comes first.</summary>
    private Baked Renew(Baked old, Artwork artwork, float zoom)
    {
        var scale = Fit(artwork, _coming) * zoom;
        if (old.Next is { } begun && begun.Scale != scale)
        {
            Release(begun);
            old.Next = null;
        }
        if (old.Next is null && (!_hasLacked || _orders.ContainsKey((artwork, zoom))) && Order(artwork, zoom, scale) is { IsReady: true } order && CanTake)
            old.Next = Take(order, artwork, zoom);
        if (old.Next is not { } next)
        {
            IsBehind = true;
            return old;
        }
        next.LastFrame = _frame;
        if (_scale != _coming) return old;
        old.Next = null;
        Release(old);
        return next;
    }

    private Baked Keep(Painting painting)
    {
        var (page, place) = Place(painting.Image);
        _hasTaken = true;
        _busy += TimeSpan.FromTicks(place.Width * place.Height / PixelsInTick);
        return new(page, place, painting.Area.Location, painting.Scale, painting.Pieces);
    }

    private (BakeryPage Page, SKRectI Place) Place(SKImage picture)
    {
        var (width, height) = (picture.Width, picture.Height);
        MakeRoom(width * height);
        // A screen's worth of small things fits on a page or two.
        var side = Math.Clamp((int)(2048 * _coming) / 1024 * 1024, 1024, 4096) + Shelves.Offset;
        if (width > side / 2 || height > MostHeightShared)
        {
            _pages.Add(new(_surface!, picture));
            return (_pages[^1], SKRectI.Create(width, height));
        }
        // Pages of another window size empty themselves.
        foreach (var page in _pages)
            if (page.Width == side && page.TryAdd(picture, out var found)) return (page, found);
        _pages.Add(new(_surface!, side, side / 4));
        _pages[^1].TryAdd(picture, out var place);
        return (_pages[^1], place);
    }

    private void Release(Baked baked)
    {
        if (baked.Next is { } next) Release(next);
        baked.Page.Release(baked.Source);
        _kept -= baked.Source.Width * baked.Source.Height;
        if (!baked.Page.IsEmpty) return;
        _pages.Remove(baked.Page);
        baked.Page.Dispose();
    }

    private void MakeRoom(int pixels)
    {
        _kept += pixels;
        if (_kept <= MostKept) return;
        foreach (var (key, baked) in _baked.OrderBy(static entry => entry.Value.LastFrame).ToArray())
        {
            if (_kept <= MostKept || baked.LastFrame >= _frame - 1) return;
            Release(baked);
            _baked.Remove(key);
        }
    }

    private void Forget()
    {
        foreach (var (key, baked) in _baked)
        {
            if (_frame - baked.LastFrame < (baked.Scale == Fit(key.Artwork, _scale) * key.Zoom ? FramesUntilForgotten : FramesUntilOutdated)) continue;
            Release(baked);
            _baked.Remove(key);
        }
        foreach (var (key, order) in _orders)
        {
            if (_frame - order.LastFrame < FramesUntilOutdated) continue;
            order.Drop();
            _orders.Remove(key);
        }
    }

    public void Clear()
    {
        foreach (var order in _orders.Values) order.Drop();
        foreach (var baked in _baked.Values) Release(baked);
        foreach (var page in _pages) page.Dispose();
        foreach (var painting in _coarse.Values) painting.Dispose();
        _orders.Clear();
        _coarse.Clear();
        _pages.Clear();
        _baked.Clear();
        _kept = 0;
    }

    /// <param name="Source">Its place on the page.</param>
    /// <param name="Offset">Where it begins, in its own pixels, seen from the artwork's zero point.</param>
    /// <param name="Pieces">What has to be drawn of it.</param>
    internal sealed record Baked(BakeryPage Page, SKRectI Source, SKPointI Offset, float Scale, PicturePieces Pieces)
    {
        public int LastFrame { get; set; }

        /// <summary>Takes its place when the window has another size.</summary>
        public Baked? Next { get; set; }
    }
}
