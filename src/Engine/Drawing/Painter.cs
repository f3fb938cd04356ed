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

    /// <summary>Draws artworks in full: that is how one contains another.</summary>
    public static readonly Action<Artwork, Painter> InFull = static (artwork, painter) => artwork.Paint(painter);

    private readonly Action<Artwork, Painter> _draw;
    private readonly Bakery? _bakery;
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private List<Atlas> _atlases = [], _nextAtlases = [];

    public Painter(Assets assets) : this(assets, new Bakery(assets)) { }

    /// <summary>Without images: each artwork is handed to the caller, who may paint it or only note where it would stand.</summary>
    public Painter(Assets assets, Action<Artwork, Painter> draw) => (Assets, _draw) = (assets, draw);

    private Painter(Assets assets, Bakery bakery) : this(assets, InFull) => _bakery = bakery;

    public Assets Assets { get; }

    /// <summary>As long a frame may be busy with artworks that are drawn for the first time: the others come a frame later.</summary>
    public TimeSpan MostForNew
    {
        set
        {
            if (_bakery is not null) _bakery.Most = value;
        }
    }

    public Surface Surface { get; private set; } = null!;

    public SKCanvas Canvas => Surface.Canvas;

    /// <summary>Pixels for one unit of the 1080 × 1920 canvas: images are baked at this scale.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The one that the window will have next. Images are baked for it ahead.</summary>
    internal float ComingScale { get; private set; } = 1;

    /// <inheritdoc cref="Bakery.Haste"/>
    internal Haste Haste
    {
        get => _bakery?.Haste ?? Haste.All;
        set
        {
            if (_bakery is not null) _bakery.Haste = value;
        }
    }

    /// <summary>What is left of it.</summary>
    internal TimeSpan TimeForNew => _bakery?.TimeLeft ?? TimeSpan.MaxValue;

    /// <summary>Counts them.</summary>
    internal int Frame { get; private set; }

    /// <inheritdoc cref="Bakery.IsBehind"/>
    internal bool IsBehind
    {
        get => _bakery?.IsBehind == true;
        set
        {
            if (_bakery is not null) _bakery.IsBehind = value;
        }
    }

    /// <inheritdoc cref="Bakery.IsLacking"/>
    internal bool IsLacking => _bakery?.IsLacking == true;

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

    /// <summary>When the next frame begins.</summary>
    internal void FillNext(Atlas atlas) => _nextAtlases.Add(atlas);

    internal void CountNew(TimeSpan time) => _bakery?.Count(time);

    /// <param name="isFrame">Not only a picture of one.</param>
    public void Begin(Surface surface, float scale, float? comingScale = null, bool isFrame = true)
    {
        (Surface, Scale, ComingScale, Alpha) = (surface, scale, comingScale ?? scale, 1);
        _bakery?.Begin(surface, scale, ComingScale, isFrame);
        Frame++;
        (_atlases, _nextAtlases) = (_nextAtlases, _atlases);
        foreach (var atlas in _atlases)
        {
            try
            {
                atlas.Fill(this);
            }
            catch (Exception)
            {
                // Whoever draws with it gets the same error, and is the one to be blamed.
            }
        }
        _atlases.Clear();
    }

    /// <param name="zoom">For artworks that stay larger or smaller than designed. What only grows for a moment scales the canvas.</param>
    public void Draw(Artwork artwork, float x = 0, float y = 0, float zoom = 1)
    {
        if (_bakery is null)
        {
            Canvas.Save();
            Canvas.Translate(x, y);
            Canvas.Scale(zoom);
            _draw(artwork, this);
            Canvas.Restore();
            return;
        }

        if (_bakery.Get(artwork, x, y, zoom) is not { } baked) return;
        var ((image, source), matrix) = (baked.Page.Find(baked.Source), Canvas.TotalMatrix);
        var (paint, isSolid) = (Fade(Alpha), Alpha >= 1);
        // Artworks have soft or empty edges.
        paint.IsAntialias = false;
        if (matrix is { SkewX: 0, SkewY: 0 } && Math.Abs(matrix.ScaleX * zoom / baked.Scale - 1) < 0.0005f && matrix.ScaleX == matrix.ScaleY)
        {
            // Between two pixels, letters would blur.
            var corner = matrix.MapPoint(x, y);
            var (left, top) = (MathF.Round(corner.X) + baked.Offset.X, MathF.Round(corner.Y) + baked.Offset.Y);
            Changes?.Add(baked, SKRect.Create(source.Width, source.Height), Matrix3x2.CreateTranslation(left, top), paint.Color, Canvas.DeviceClipBounds);
            Canvas.SetMatrix(SKMatrix.CreateTranslation(left, top));
            foreach (var (place, filling) in baked.Pieces.Parts)
            {
                paint.BlendMode = isSolid && filling == Filling.Opaque ? SKBlendMode.Src : SKBlendMode.SrcOver;
                Canvas.DrawImage(image, SKRect.Create(source.Left + place.Left, source.Top + place.Top, place.Width, place.Height), place, Copy, paint);
            }
            Canvas.SetMatrix(matrix);
            return;
        }
        // In one piece: where two meet, they would be smoothed apart.
        var (unit, seen) = (zoom / baked.Scale, baked.Pieces.Seen);
        var stretched = SKRect.Create(x + (baked.Offset.X + seen.Left) * unit, y + (baked.Offset.Y + seen.Top) * unit, seen.Width * unit, seen.Height * unit);
        // Its edge changes a little when it moves from an image of its own to a shared one.
        var isAlone = (source.Width, source.Height) == (image.Width, image.Height);
        Changes?.Add(isAlone ? baked.Pieces : baked, stretched, ToPixels(matrix), paint.Color, Canvas.DeviceClipBounds);
        paint.BlendMode = isSolid && artwork.IsOpaque ? SKBlendMode.Src : SKBlendMode.SrcOver;
        // A coarse ground is soft, or there for some frames only: smoothing it would take longer than painting it.
        Canvas.DrawImage(image, SKRect.Create(source.Left + seen.Left, source.Top + seen.Top, seen.Width, seen.Height), stretched, artwork.IsSoftGround || baked.Scale < 0.6f * zoom * Scale ? Copy : Stretched, paint);
    }

    /// <summary>A picture of the content folder, fitted into a square round its centre.</summary>
    public void Picture(string name, float x, float y, float size, float alpha = 1, SKColorFilter? filter = null) =>
        Image(Assets.Picture(name, size * Scale), x, y, size, alpha, filter);

    public void Image(SKImage image, float x, float y, float size, float alpha = 1, SKColorFilter? filter = null)
    {
        var paint = Fade(Alpha * alpha);
        paint.ColorFilter = filter;
        var field = SKRect.Create(x - size / 2, y - size / 2, size, size);
        Changes?.Add(image, field, ToPixels(Canvas.TotalMatrix), paint.Color, Canvas.DeviceClipBounds);
        Canvas.DrawImage(image, field, size * Scale > image.Width ? Enlarged : Reduced, paint);
        paint.ColorFilter = null;
    }

    private SKPaint Fade(float alpha)
    {
        (_paint.BlendMode, _paint.IsAntialias) = (SKBlendMode.SrcOver, true);
        _paint.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
        return _paint;
    }
}
