using System.Numerics;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>What a widget draws with. The canvas is in the widget's own units, y down from its top left corner.</summary>
public sealed class Painter
{
    private static readonly SKSamplingOptions Copy = new(SKFilterMode.Nearest);
    private static readonly SKSamplingOptions Stretched = new(SKFilterMode.Linear);
    private static readonly SKSamplingOptions Reduced = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    private static readonly SKSamplingOptions Enlarged = new(SKCubicResampler.Mitchell);

    /// <summary>In heights of the window. What lies farther below isn't painted yet, and nothing is high enough to be seen from farther above.</summary>
    private const float FarBelow = 1.4f, FarAbove = -4;

    /// <summary>As long as nobody has measured an artwork: so far beyond the corner that it is drawn at, it may reach, in heights of the window.</summary>
    private const float Reach = 0.15f;

    private readonly Bakery? _bakery;
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private readonly List<PaintOrder> _missing = [];
    private readonly Action<Artwork, Painter>? _meet;
    private (Surface Surface, Changes? Changes) _seen;
    private Surface? _nowhere;

    public Painter(Assets assets) : this(assets, new Bakery(assets)) { }

    /// <summary>Paints no artwork, but hands each of them to the caller: he gets to know what stands where.</summary>
    public Painter(Assets assets, Action<Artwork, Painter> meet) : this(assets) => _meet = meet;

    /// <summary>Without a bakery, artworks are drawn in full: that is how one contains another.</summary>
    internal Painter(Assets assets, Bakery? bakery) => (Assets, _bakery) = (assets, bakery);

    public Assets Assets { get; }

    public Surface Surface { get; private set; } = null!;

    public SKCanvas Canvas => Surface.Canvas;

    /// <summary>Pixels for one unit of the 1080 × 1920 canvas: images are baked at this scale.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Counts how often anything was begun.</summary>
    internal int Turn { get; private set; }

    /// <summary>Nobody sees what is drawn now. It only tells what to get ready.</summary>
    internal bool IsAhead { get; private set; }

    /// <summary>Something that will be seen isn't ready.</summary>
    internal bool IsBehind { get; private set; }

    /// <summary>Gets to know all that is drawn, if anybody wants to.</summary>
    internal Changes? Changes { get; set; }

    /// <summary>How opaque everything drawn now should be, from the alphas of all parents.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Gives back all images. They are painted anew if anything is drawn again.</summary>
    public void Clear() => _bakery?.Clear();

    /// <summary>The canvas, for strokes that are no artworks.</summary>
    /// <param name="field">All that they cover.</param>
    /// <param name="look">With the same one and the same colour, they look the same. Nothing for what changes in each frame.</param>
    public SKCanvas Stroke(SKRect field, object? look = null, SKColor colour = default)
    {
        Changes?.Add(look ?? Changes.Live, field, ToPixels(Canvas.TotalMatrix), colour, Canvas.DeviceClipBounds);
        return Canvas;
    }

    internal static Matrix3x2 ToPixels(in SKMatrix matrix) => new(matrix.ScaleX, matrix.SkewY, matrix.SkewX, matrix.ScaleY, matrix.TransX, matrix.TransY);

    public void Begin(Surface surface, float scale)
    {
        (Surface, Scale, Alpha, IsBehind, IsAhead) = (surface, scale, 1, false, false);
        _missing.Clear();
        _bakery?.Use(surface);
        Turn++;
    }

    /// <summary>Nobody sees what is drawn from now on: it only gets ready.</summary>
    /// <returns>Whether it was seen until now.</returns>
    internal bool BeginAhead()
    {
        if (IsAhead) return false;
        if (_nowhere is not { } nowhere || nowhere.Width != Surface.Width || nowhere.Height != Surface.Height || !nowhere.IsLike(Surface))
        {
            _nowhere?.Canvas.Dispose();
            _nowhere = nowhere = Surface with { Canvas = new SKNoDrawCanvas(Surface.Width, Surface.Height) };
        }
        (_seen, Surface, Changes, IsAhead) = ((Surface, Changes), nowhere, null, true);
        return true;
    }

    /// <summary>Ends <see cref="BeginAhead"/>.</summary>
    internal void EndAhead() => ((Surface, Changes), IsAhead) = (_seen, false);

    /// <summary>Waits for all that should have been seen.</summary>
    /// <returns>Whether there was anything: then all has to be drawn once more.</returns>
    internal bool WaitForMissing()
    {
        foreach (var order in _missing) order.Wait();
        return _missing.Count > 0;
    }

    /// <summary>Something that would be drawn now is still being painted.</summary>
    internal void Miss(PaintOrder order)
    {
        if (IsAhead) IsBehind = true;
        else _missing.Add(order);
    }

    /// <summary>What nobody sees yet may have to wait for another frame.</summary>
    internal bool MayPlace(PaintOrder sprite) => sprite.IsPainted && (!IsAhead || _bakery!.Budget.Allows());

    internal PaintOrder Order(Artwork artwork, float scale) => _bakery!.Order(artwork, scale);

    /// <param name="zoom">For artworks that stay larger or smaller than designed. What only grows for a moment scales the canvas.</param>
    public void Draw(Artwork artwork, float x = 0, float y = 0, float zoom = 1)
    {
        if (_bakery is null || _meet is not null)
        {
            Canvas.Save();
            Canvas.Translate(x, y);
            Canvas.Scale(zoom);
            if (_meet is null) artwork.Paint(this);
            else _meet(artwork, this);
            Canvas.Restore();
            return;
        }

        if (Find(artwork, x, y, zoom) is not { Image: { } image } baked) return;
        var matrix = Canvas.TotalMatrix;
        var (paint, isSolid) = (Fade(Alpha), Alpha >= 1);
        // Artworks have soft or empty edges.
        paint.IsAntialias = false;
        if (matrix is { SkewX: 0, SkewY: 0 } && Math.Abs(matrix.ScaleX * zoom / baked.Scale - 1) < 0.0005f && matrix.ScaleX == matrix.ScaleY)
        {
            // Between two pixels, letters would blur.
            var corner = matrix.MapPoint(x, y);
            var (left, top) = (MathF.Round(corner.X) + baked.Area.Left, MathF.Round(corner.Y) + baked.Area.Top);
            Changes?.Add(baked, SKRect.Create(image.Width, image.Height), Matrix3x2.CreateTranslation(left, top), paint.Color, Canvas.DeviceClipBounds);
            Canvas.SetMatrix(SKMatrix.CreateTranslation(left, top));
            foreach (var (place, filling) in baked.Pieces.Parts)
            {
                paint.BlendMode = isSolid && filling == Filling.Opaque ? SKBlendMode.Src : SKBlendMode.SrcOver;
                Canvas.DrawImage(image, place, place, Copy, paint);
            }
            Canvas.SetMatrix(matrix);
            return;
        }
        // In one piece: where two meet, they would be smoothed apart.
        var (unit, seen) = (zoom / baked.Scale, baked.Pieces.Seen);
        var stretched = SKRect.Create(x + (baked.Area.Left + seen.Left) * unit, y + (baked.Area.Top + seen.Top) * unit, seen.Width * unit, seen.Height * unit);
        Changes?.Add(baked, stretched, ToPixels(matrix), paint.Color, Canvas.DeviceClipBounds);
        paint.BlendMode = isSolid && artwork.IsOpaque ? SKBlendMode.Src : SKBlendMode.SrcOver;
        Canvas.DrawImage(image, seen, stretched, artwork.IsSoftGround ? Copy : Stretched, paint);
    }

    /// <summary>For what moves, grows and fades all the time: its image stays the same.</summary>
    public void DrawMoving(Artwork artwork, Vector2 place, float scale, float alpha = 1)
    {
        var before = Alpha;
        Canvas.Save();
        Canvas.Translate(place.X, place.Y);
        Canvas.Scale(scale);
        Alpha *= alpha;
        Draw(artwork);
        Canvas.Restore();
        Alpha = before;
    }

    /// <summary>
    /// A picture of the content folder, fitted into a square round its centre. Only for artworks that are painted: on the screen, a
    /// driver would have to take it in first.
    /// </summary>
    /// <param name="name">Empty as long as nobody has chosen one.</param>
    public void Picture(string name, float x, float y, float size, float alpha = 1, SKColorFilter? filter = null)
    {
        if (name.Length == 0) return;
        var (image, paint) = (Assets.Picture(name, size * Scale), Fade(Alpha * alpha));
        paint.ColorFilter = filter;
        Canvas.DrawImage(image, SKRect.Create(x - size / 2, y - size / 2, size, size), size * Scale > image.Width ? Enlarged : Reduced, paint);
        paint.ColorFilter = null;
    }

    private Baked? Find(Artwork artwork, float x, float y, float zoom)
    {
        var baked = _bakery!.Find(artwork, Scale * zoom);
        if (baked?.Image is not null) return baked;
        var place = Canvas.TotalMatrix.MapPoint(x, y).Y / Surface.Height;
        // To measure a text of a long list would take too long, so its corner must do.
        if (baked is null && place is < FarAbove or > FarBelow) return null;
        baked ??= _bakery.Add(artwork, Scale * zoom);
        var isSeen = IsSeen(baked, x, y, zoom);
        if (_bakery.TryFinish(baked, isSeen && !IsAhead)) return baked;
        if (isSeen) Miss(baked.Order);
        return null;
    }

    private bool IsSeen(Baked baked, float x, float y, float zoom)
    {
        if (!baked.Order.IsPainted)
        {
            var (corner, clip, reach) = (Canvas.TotalMatrix.MapPoint(x, y), Canvas.DeviceClipBounds, Reach * Surface.Height);
            return corner.X < clip.Right + reach && corner.Y < clip.Bottom + reach;
        }
        var (unit, area) = (zoom / baked.Scale, baked.Area);
        return !Canvas.QuickReject(SKRect.Create(x + area.Left * unit, y + area.Top * unit, area.Width * unit, area.Height * unit));
    }

    private SKPaint Fade(float alpha)
    {
        (_paint.BlendMode, _paint.IsAntialias) = (SKBlendMode.SrcOver, true);
        _paint.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
        return _paint;
    }
}
