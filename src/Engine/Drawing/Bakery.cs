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
    private const int MostKept = 6 << 20;

    /// <summary>What is higher has an image of its own: beside it, much would stay empty.</summary>
    private const int MostHeightShared = 256;

    /// <summary>Pixels that are painted in one go, and those of a large ground.</summary>
    private const int Strip = 80_000, Large = 150_000;

    /// <summary>Pixels for one unit.</summary>
    private const float MostForSoft = 0.25f;

    /// <summary>Pixels that a frame takes over from other threads: the graphics driver needs time for them, too.</summary>
    private const int MostTaken = 700_000;

    private readonly Dictionary<(Artwork Artwork, float Zoom), Baked> _baked = [];
    private readonly Dictionary<(Artwork Artwork, float Zoom), PaintOrder> _orders = [];
    private readonly List<BakeryPage> _pages = [];
    private readonly Painter _painter = new(assets, null);
    private Surface? _surface;
    private float _scale, _coming;
    private int _frame, _kept, _taken;
    private bool _hasLacked;
    private TimeSpan _busy;

    /// <summary>As long a frame may be busy with new artworks. What it can't do, the next ones do; nothing is seen of it until then.</summary>
    public TimeSpan Most { get; set; } = TimeSpan.MaxValue;

    public bool HasTime => _busy <= Most;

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
        (_hasLacked, IsLacking, _taken) = (IsLacking, false, 0);
        if (isFrame && ++_frame % 60 == 0) Forget();
        var start = Stopwatch.GetTimestamp();
        foreach (var page in _pages) page.TakeFresh();
        // Some time is always left for others.
        _busy = TimeSpan.FromTicks(Math.Min(Stopwatch.GetElapsedTime(start).Ticks, Most.Ticks / 2));
    }

    public Baked? Get(Artwork artwork, float x, float y, float zoom)
    {
        var cannotWait = Haste == Haste.All || Haste == Haste.Grounds && artwork.IsGround;
        if (!_baked.TryGetValue((artwork, zoom), out var baked))
        {
            if (IsFar(x, y)) return null;
            var isLarge = IsLargeGround(artwork);
            if (!_orders.TryGetValue((artwork, zoom), out var order) && (isLarge || !HasTime && !cannotWait))
                _orders[(artwork, zoom)] = order = new(_surface!, assets, artwork, zoom * Fit(artwork, _scale));
            if (order is null) baked = Reserve(artwork, zoom * Fit(artwork, _scale));
            else
            {
                order.LastFrame = _frame;
                if (order.IsReady && _taken <= MostTaken || Haste == Haste.All || cannotWait && !isLarge)
                {
                    _orders.Remove((artwork, zoom));
                    baked = Keep(order);
                }
                // Until the order is ready, it is seen coarse.
                else if (cannotWait) baked = Reserve(artwork, zoom * Fit(artwork, _scale) / 3);
                else return Lack();
            }
            _baked[(artwork, zoom)] = baked;
        }
        baked.LastFrame = _frame;
        if (baked.IsWhole)
        {
            if (baked.Scale != Fit(artwork, _coming) * zoom) _baked[(artwork, zoom)] = baked = Renew(baked, artwork, zoom);
            return baked;
        }
        if (cannotWait) Paint(artwork, baked, baked.Source.Height);
        else PaintInTime(artwork, baked);
        return baked.IsWhole ? baked : Lack();

        Baked? Lack()
        {
            IsBehind = IsLacking = true;
            return null;
        }
    }

    /// <summary>
    /// Most of a long list lies far above or below the screen. The corner must do: to measure a text in each frame would
    /// take too long. So it has to be farther away than anything is high.
    /// </summary>
    private bool IsFar(float x, float y)
    {
        var place = _surface!.Canvas.TotalMatrix.MapPoint(x, y).Y / _surface.Height;
        return place is < -4 or > 2;
    }

    /// <summary>To software OpenGL, reading a large image is most of the work. A soft ground needs few pixels.</summary>
    private static float Fit(Artwork artwork, float scale) => artwork.IsSoftGround ? Math.Min(scale, MostForSoft) : scale;

    /// <summary>Other threads paint it, since it takes longer than a frame has.</summary>
    private bool IsLargeGround(Artwork artwork)
    {
        if (!artwork.IsGround || Most == TimeSpan.MaxValue) return false;
        var (size, scale) = (artwork.Measure(assets).Size, Fit(artwork, _scale));
        return size.Width * size.Height * scale * scale > Large;
    }

    /// <summary>
    /// The new image takes the old one's place when it is whole, which is a matter of several frames for a ground, and when
    /// its size has come. What is missing altogether comes first.
    /// </summary>
    private Baked Renew(Baked old, Artwork artwork, float zoom)
    {
        if (_orders.TryGetValue((artwork, zoom), out var order))
        {
            (order.LastFrame, IsBehind) = (_frame, true);
            if (!order.IsReady || _taken > MostTaken) return old;
            _orders.Remove((artwork, zoom));
            Release(old);
            return Keep(order);
        }
        var scale = Fit(artwork, _coming) * zoom;
        if (old.Next is { } begun && begun.Scale != scale)
        {
            Release(begun);
            old.Next = null;
        }
        if (HasTime && !_hasLacked) old.Next ??= Reserve(artwork, scale);
        if (!_hasLacked && old.Next is { } next)
        {
            PaintInTime(artwork, next);
            next.LastFrame = _frame;
            if (next.IsWhole)
            {
                if (_scale != _coming) return old;
                old.Next = null;
                Release(old);
                return next;
            }
        }
        IsBehind = true;
        return old;
    }

    private Baked Reserve(Artwork artwork, float scale)
    {
        var area = artwork.MeasurePixels(assets, scale);
        var (page, place) = Place(area.Width, area.Height);
        return new(page, place, area.Location, scale);
    }

    private Baked Keep(PaintOrder order)
    {
        var (image, area, pieces) = order.Take();
        var (page, place) = Place(area.Width, area.Height);
        page.Add(image, place);
        _taken += area.Width * area.Height;
        return new(page, place, area.Location, order.Scale) { Painted = area.Height, Pieces = pieces };
    }

    private void PaintInTime(Artwork artwork, Baked baked)
    {
        while (HasTime && !baked.IsWhole) Paint(artwork, baked, Math.Max(1, Strip / baked.Source.Width));
    }

    private void Paint(Artwork artwork, Baked baked, int rows)
    {
        var start = Stopwatch.GetTimestamp();
        var (place, top) = (baked.Source, baked.Painted);
        var part = SKRectI.Create(baked.Offset.X, baked.Offset.Y + top, place.Width, Math.Min(rows, place.Height - top));
        var picture = _surface!.Paint(artwork, part, baked.Scale, _painter);
        baked.Page.Add(picture, SKRectI.Create(place.Left, place.Top + top, part.Width, part.Height));
        baked.Add(picture);
        _busy += Stopwatch.GetElapsedTime(start);
    }

    private (BakeryPage Page, SKRectI Place) Place(int width, int height)
    {
        MakeRoom(width * height);
        // A screen's worth of small things fits on a page or two.
        var side = Math.Clamp((int)(2048 * _coming) / 1024 * 1024, 1024, 4096);
        SKRectI place;
        if (width <= side / 2 && height <= MostHeightShared)
        {
            // Pages of another window size empty themselves.
            foreach (var page in _pages)
                if (page.Width == side && page.TryPlace(new(width, height), out place)) return (page, place);
        }
        else side = 0;
        var added = side > 0 ? new BakeryPage(_surface!, side, side / 4) : new(_surface!, width, height);
        _pages.Add(added);
        added.TryPlace(new(width, height), out place);
        return (added, place);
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
        _orders.Clear();
        _pages.Clear();
        _baked.Clear();
        _kept = 0;
    }

    /// <param name="Source">Its place on the page.</param>
    /// <param name="Offset">Where it begins, in its own pixels, seen from the artwork's zero point.</param>
    internal sealed record Baked(BakeryPage Page, SKRectI Source, SKPointI Offset, float Scale)
    {
        private PictureMap? _map;

        public int LastFrame { get; set; }

        /// <summary>Takes its place when it is whole.</summary>
        public Baked? Next { get; set; }

        /// <summary>So many rows are done.</summary>
        public int Painted { get; set; }

        public bool IsWhole => Painted >= Source.Height;

        /// <summary>What has to be drawn of it once it is whole.</summary>
        public PicturePieces Pieces { get; set; } = null!;

        public void Add(SKImage strip)
        {
            _map ??= new(Source.Width, Source.Height);
            _map.Look(strip, Painted);
            Painted += strip.Height;
            if (!IsWhole) return;
            Pieces = _map.Split();
            _map = null;
        }
    }
}
