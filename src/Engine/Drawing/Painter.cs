using System.Numerics;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// Draws the interface and its artworks. While a widget draws, the canvas is in the widget's own units, y down from its upper left corner.
/// </summary>
public sealed class Painter
{
    private static readonly SKSamplingOptions Copy = new(SKFilterMode.Nearest);
    private static readonly SKSamplingOptions Stretched = new(SKFilterMode.Linear);
    private static readonly SKSamplingOptions Reduced = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    private static readonly SKSamplingOptions Enlarged = new(SKCubicResampler.Mitchell);

    /// <summary>
    /// How far from the window's upper edge an artwork may begin, in heights of the window. One that begins farther below isn't painted
    /// yet, and one that begins farther above can't reach into the window.
    /// </summary>
    private const float FarBelow = 1.4f, FarAbove = -4;

    /// <summary>
    /// How far an artwork may reach to the left and upwards from the point at which it is drawn, in heights of the window. Only used until
    /// its size is known.
    /// </summary>
    private const float Reach = 0.15f;

    private readonly ImageCache? _images;
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private readonly List<PaintOrder> _missing = [];
    private readonly Action<Artwork, Painter>? _meet;
    /// <summary>The surface that is really drawn on, and its changes, while <see cref="IsPreparing"/> is true.</summary>
    private (Surface Surface, Changes? Changes) _seen;
    /// <summary>A surface that ignores everything that is drawn on it.</summary>
    private Surface? _nowhere;

    public Painter(Assets assets) : this(assets, new ImageCache(assets)) { }

    /// <summary>
    /// Creates a painter that doesn't paint artworks, but hands them to <paramref name="meet"/>, while the canvas is at the artwork's
    /// place.
    /// </summary>
    public Painter(Assets assets, Action<Artwork, Painter> meet) : this(assets) => _meet = meet;

    /// <summary>Without a cache, the painter draws artworks directly, not from their images. So an artwork can contain others.</summary>
    internal Painter(Assets assets, ImageCache? images) => (Assets, _images) = (assets, images);

    public Assets Assets { get; }

    public Surface Surface { get; private set; } = null!;

    public SKCanvas Canvas => Surface.Canvas;

    /// <summary>Pixels per unit of the 1080 × 1920 canvas. The images of artworks are painted at this scale.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>How many times <see cref="Begin"/> was called until now.</summary>
    internal int Turn { get; private set; }

    /// <summary>Whether nothing is drawn at the moment, and images are only prepared for later frames.</summary>
    internal bool IsPreparing { get; private set; }

    /// <summary>Whether an image that is prepared for later frames isn't ready yet.</summary>
    internal bool HasUnfinishedImages { get; private set; }

    /// <summary>Notes everything that is drawn, to compare it with the last frame. Null if there is no need to.</summary>
    internal Changes? Changes { get; set; }

    /// <summary>The opacity with which everything is drawn at the moment, from 0 to 1. It combines those of the object and all its parents.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Frees all images. They are painted again when they are next drawn.</summary>
    public void Clear() => _images?.Clear();

    /// <summary>The canvas, for drawing something directly that isn't an artwork.</summary>
    /// <param name="field">The rectangle that the drawing will cover.</param>
    /// <param name="look">
    /// Identifies the drawing: as long as this object and the colour are the same, it looks the same. Null if it changes in each frame.
    /// </param>
    public SKCanvas Stroke(SKRect field, object? look = null, SKColor colour = default)
    {
        Changes?.Add(look ?? Changes.Live, field, ToPixels(Canvas.TotalMatrix), colour, Canvas.DeviceClipBounds);
        return Canvas;
    }

    internal static Matrix3x2 ToPixels(in SKMatrix matrix) => new(matrix.ScaleX, matrix.SkewY, matrix.SkewX, matrix.ScaleY, matrix.TransX, matrix.TransY);

    /// <summary>Begins to draw on a surface.</summary>
    /// <param name="scale">Pixels per canvas unit.</param>
    public void Begin(Surface surface, float scale)
    {
        (Surface, Scale, Alpha, HasUnfinishedImages, IsPreparing) = (surface, scale, 1, false, false);
        _missing.Clear();
        _images?.Use(surface);
        Turn++;
    }

    /// <summary>From now on, nothing is drawn: images are only prepared for later frames. Ends with <see cref="EndPreparing"/>.</summary>
    /// <returns>False if that was already so.</returns>
    internal bool BeginPreparing()
    {
        if (IsPreparing) return false;
        if (_nowhere is not { } nowhere || nowhere.Width != Surface.Width || nowhere.Height != Surface.Height || !nowhere.IsLike(Surface))
        {
            _nowhere?.Canvas.Dispose();
            _nowhere = nowhere = Surface with { Canvas = new SKNoDrawCanvas(Surface.Width, Surface.Height) };
        }
        (_seen, Surface, Changes, IsPreparing) = ((Surface, Changes), nowhere, null, true);
        return true;
    }

    /// <summary>Ends <see cref="BeginPreparing"/>.</summary>
    internal void EndPreparing() => ((Surface, Changes), IsPreparing) = (_seen, false);

    /// <summary>Waits until all images are painted that were missing in this frame.</summary>
    /// <returns>Whether any were missing. If so, the frame has to be drawn again.</returns>
    internal bool WaitForMissing()
    {
        foreach (var order in _missing) order.Wait();
        return _missing.Count > 0;
    }

    /// <summary>Notes that an image is needed now, but still being painted.</summary>
    internal void Miss(PaintOrder order)
    {
        if (IsPreparing) HasUnfinishedImages = true;
        else _missing.Add(order);
    }

    /// <summary>Whether a sprite can be copied into its atlas now: it is painted, and if it isn't seen yet, the frame has time for it.</summary>
    internal bool MayPlace(PaintOrder sprite) => sprite.IsPainted && (!IsPreparing || _images!.Budget.Allows());

    internal PaintOrder Order(Artwork artwork, float scale) => _images!.Order(artwork, scale);

    /// <summary>Draws an artwork with its zero point at this position.</summary>
    /// <param name="zoom">
    /// The size, as a multiple of the designed one. For each zoom, an image is painted: if the artwork only grows for a moment, scale the
    /// canvas instead.
    /// </param>
    public void Draw(Artwork artwork, float x = 0, float y = 0, float zoom = 1)
    {
        if (_images is null || _meet is not null)
        {
            Canvas.Save();
            Canvas.Translate(x, y);
            Canvas.Scale(zoom);
            if (_meet is null) artwork.Paint(this);
            else _meet(artwork, this);
            Canvas.Restore();
            return;
        }

        if (Find(artwork, x, y, zoom) is not { Image: { } image } cached) return;
        var matrix = Canvas.TotalMatrix;
        var (paint, isSolid) = (Fade(Alpha), Alpha >= 1);
        // The edges of artworks are soft or empty, so they needn't be smoothed.
        paint.IsAntialias = false;
        if (matrix is { SkewX: 0, SkewY: 0 } && Math.Abs(matrix.ScaleX * zoom / cached.Scale - 1) < 0.0005f && matrix.ScaleX == matrix.ScaleY)
        {
            // Between two pixels, letters would blur.
            var corner = matrix.MapPoint(x, y);
            var (left, top) = (MathF.Round(corner.X) + cached.Area.Left, MathF.Round(corner.Y) + cached.Area.Top);
            Changes?.Add(
                cached, SKRect.Create(image.Width, image.Height), Matrix3x2.CreateTranslation(left, top), paint.Color, Canvas.DeviceClipBounds);
            Canvas.SetMatrix(SKMatrix.CreateTranslation(left, top));
            foreach (var (place, filling) in cached.Pieces.Parts)
            {
                paint.BlendMode = isSolid && filling == Filling.Opaque ? SKBlendMode.Src : SKBlendMode.SrcOver;
                Canvas.DrawImage(image, place, place, Copy, paint);
            }
            Canvas.SetMatrix(matrix);
            return;
        }
        // The image is drawn in one piece, since smoothing would leave a gap between two pieces.
        var (unit, seen) = (zoom / cached.Scale, cached.Pieces.Seen);
        var stretched = SKRect.Create(
            x + (cached.Area.Left + seen.Left) * unit, y + (cached.Area.Top + seen.Top) * unit, seen.Width * unit, seen.Height * unit);
        Changes?.Add(cached, stretched, ToPixels(matrix), paint.Color, Canvas.DeviceClipBounds);
        paint.BlendMode = isSolid && artwork.IsOpaque ? SKBlendMode.Src : SKBlendMode.SrcOver;
        Canvas.DrawImage(image, seen, stretched, artwork.IsSoftGround ? Copy : Stretched, paint);
    }

    /// <summary>Draws an artwork that keeps moving, growing or fading. It always uses the same image, which is scaled.</summary>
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
    /// Draws a picture of the content folder into a square round a point. Only for use in <see cref="Artwork.Paint"/>: in a frame, the
    /// picture would first have to be handed over to the graphics driver.
    /// </summary>
    /// <param name="name">The picture's name. If it is empty, nothing is drawn.</param>
    public void Picture(string name, float x, float y, float size, float alpha = 1, SKColorFilter? filter = null)
    {
        if (name.Length == 0) return;
        var (image, paint) = (Assets.Picture(name, size * Scale), Fade(Alpha * alpha));
        paint.ColorFilter = filter;
        Canvas.DrawImage(image, SKRect.Create(x - size / 2, y - size / 2, size, size), size * Scale > image.Width ? Enlarged : Reduced, paint);
        paint.ColorFilter = null;
    }

    private CachedImage? Find(Artwork artwork, float x, float y, float zoom)
    {
        var cached = _images!.Find(artwork, Scale * zoom);
        if (cached?.Image is not null) return cached;
        var place = Canvas.TotalMatrix.MapPoint(x, y).Y / Surface.Height;
        // It would take too long to measure all texts of a long list, so only the artwork's zero point is checked.
        if (cached is null && place is < FarAbove or > FarBelow) return null;
        cached ??= _images.Add(artwork, Scale * zoom);
        var isSeen = IsSeen(cached, x, y, zoom);
        if (_images.TryFinish(cached, isSeen && !IsPreparing)) return cached;
        if (isSeen) Miss(cached.Order);
        return null;
    }

    private bool IsSeen(CachedImage cached, float x, float y, float zoom)
    {
        if (!cached.Order.IsPainted)
        {
            var (corner, clip, reach) = (Canvas.TotalMatrix.MapPoint(x, y), Canvas.DeviceClipBounds, Reach * Surface.Height);
            return corner.X < clip.Right + reach && corner.Y < clip.Bottom + reach;
        }
        var (unit, area) = (zoom / cached.Scale, cached.Area);
        return !Canvas.QuickReject(SKRect.Create(x + area.Left * unit, y + area.Top * unit, area.Width * unit, area.Height * unit));
    }

    private SKPaint Fade(float alpha)
    {
        (_paint.BlendMode, _paint.IsAntialias) = (SKBlendMode.SrcOver, true);
        _paint.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
        return _paint;
    }
}
