using System.Numerics;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Draws many sprites of one atlas with a few calls, and without allocating.</summary>
public sealed class SpriteBatch(Atlas atlas)
{
    /// <summary>If no more sprites than this are waiting, they are drawn together with others that need another kind of smoothing.</summary>
    private const int FewSprites = 12;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear), Exact = new(SKFilterMode.Nearest);

    /// <summary>Arrays of different lengths. Skia always draws a whole array, so a few sprites are drawn with a short one.</summary>
    private readonly Chunk[] _chunks = [new(16), new(64), new(256)];
    private readonly SKPaint _paint = new();
    private readonly Dictionary<SKColor, SKColorFilter> _tints = [];
    private Painter _painter = null!;
    private SKImage _image = null!;
    private SKPoint _corner;
    private Matrix3x2 _toPixels;
    private SKRectI _clip;
    private int _count;

    /// <summary>Whether a pixel of the atlas is as large as one of the screen.</summary>
    private bool _hasScreenSize;

    /// <summary>Whether the waiting sprites can be copied without smoothing. Software OpenGL only takes half as long for that.</summary>
    private bool _isExact;

    /// <summary>Whether any waiting sprite is tinted or translucent.</summary>
    private bool _isTinted;

    public Atlas Atlas => atlas;

    private Chunk Largest => _chunks[^1];

    /// <summary>
    /// Starts to collect sprites. The atlas should have been asked for all of them before: if a new one is added now, the frame has to be
    /// drawn again.
    /// </summary>
    /// <param name="shines">Whether the sprites add light to what is behind them, instead of covering it.</param>
    public void Begin(Painter painter, bool shines = false)
    {
        (_painter, _image, _count) = (painter, atlas.Image(painter), 0);
        _paint.BlendMode = shines ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        var matrix = painter.Canvas.TotalMatrix;
        _corner = new(matrix.TransX, matrix.TransY);
        if (painter.Changes is not null) (_toPixels, _clip) = (Painter.ToPixels(matrix), painter.Canvas.DeviceClipBounds);
        _hasScreenSize = matrix is { SkewX: 0, SkewY: 0 } && matrix.ScaleX == matrix.ScaleY && Math.Abs(matrix.ScaleX / atlas.Scale - 1) < 0.0005f;
    }

    /// <summary>Rounds a position to the nearest corner of a pixel, where a sprite looks sharp. Does nothing if sprites are scaled anyway.</summary>
    public (float X, float Y) ToPixel(float x, float y) => !_hasScreenSize ? (x, y)
        : ((MathF.Round(x * atlas.Scale + _corner.X) - _corner.X) / atlas.Scale, (MathF.Round(y * atlas.Scale + _corner.Y) - _corner.Y) / atlas.Scale);

    /// <summary>Adds a sprite that is drawn by the next <see cref="End"/>.</summary>
    /// <param name="x">Where the artwork's zero point is placed.</param>
    /// <param name="angle">In radians, clockwise.</param>
    /// <param name="tint">A colour with which the sprite's own colours are multiplied.</param>
    public void Add(Sprite sprite, float x, float y, float scale = 1, float angle = 0, SKColor? tint = null, float alpha = 1)
    {
        alpha *= _painter.Alpha;
        if (alpha <= 0 || scale <= 0) return;
        var isSharp = _hasScreenSize && scale == 1 && angle == 0;
        if (isSharp) (x, y) = ToPixel(x, y);
        var isExact = isSharp || sprite.Artwork.IsSoft;
        if (_count == Largest.Size || isExact != _isExact && _count > FewSprites) End();
        var colour = alpha < 1 ? (tint ?? SKColors.White).Fade(alpha) : tint ?? SKColors.White;
        (_isExact, _isTinted) = (isExact && (_count == 0 || _isExact), colour != SKColors.White || _count > 0 && _isTinted);
        Largest.Sources[_count] = sprite.Source;
        var place = SKRotationScaleMatrix.Create(scale / atlas.Scale, angle, x, y, sprite.Origin.X, sprite.Origin.Y);
        _painter.Changes?.Add(
            sprite,
            sprite.Source,
            Matrix3x2.CreateTranslation(
                -sprite.Source.Left, -sprite.Source.Top) * new Matrix3x2(place.SCos, place.SSin, -place.SSin, place.SCos, place.TX, place.TY) * _toPixels,
            colour,
            _clip);
        Largest.Places[_count] = place;
        Largest.Colours[_count++] = colour;
    }

    /// <summary>
    /// Draws a sprite with different scales in both directions. First, all waiting sprites are drawn, so it is best to draw several
    /// stretched ones in a row.
    /// </summary>
    public void AddStretched(Sprite sprite, float x, float y, float scaleX, float scaleY, float angle = 0, SKColor? tint = null, float alpha = 1)
    {
        if (scaleX == scaleY)
        {
            Add(sprite, x, y, scaleX, angle, tint, alpha);
            return;
        }
        End();
        var canvas = _painter.Canvas;
        var before = canvas.TotalMatrix;
        canvas.Translate(x, y);
        if (angle != 0) canvas.RotateRadians(angle);
        canvas.Scale(scaleX / atlas.Scale, scaleY / atlas.Scale);
        _paint.Color = SKColors.White.Fade(alpha * _painter.Alpha);
        _paint.ColorFilter = tint is { } colour && colour != SKColors.White ? Tint(colour) : null;
        var size = sprite.Source.Size;
        var place = SKRect.Create(-sprite.Origin.X, -sprite.Origin.Y, size.Width, size.Height);
        _painter.Stroke(place);
        canvas.DrawImage(_image, sprite.Source, place, Smooth, _paint);
        (_paint.Color, _paint.ColorFilter) = (SKColors.White, null);
        canvas.SetMatrix(before);
    }

    /// <summary>Draws all sprites that were added since the last call.</summary>
    public void End()
    {
        atlas.Check(_painter);
        if (_count == 0) return;
        var chunk = _chunks[0];
        for (var i = 1; chunk.Size < _count; i++) chunk = _chunks[i];
        if (chunk != Largest) chunk.Copy(Largest, _count);
        chunk.Draw(_painter.Canvas, _image, _count, _isTinted, _isExact ? Exact : Smooth, _paint);
        _count = 0;
    }

    private SKColorFilter Tint(SKColor colour)
    {
        if (!_tints.TryGetValue(colour, out var filter)) _tints[colour] = filter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
        return filter;
    }

    private sealed class Chunk(int size)
    {
        public int Size => size;

        public SKRect[] Sources { get; } = new SKRect[size];

        public SKRotationScaleMatrix[] Places { get; } = new SKRotationScaleMatrix[size];

        public SKColor[] Colours { get; } = new SKColor[size];

        public void Copy(Chunk other, int count)
        {
            Array.Copy(other.Sources, Sources, count);
            Array.Copy(other.Places, Places, count);
            Array.Copy(other.Colours, Colours, count);
        }

        public void Draw(SKCanvas canvas, SKImage image, int count, bool isTinted, SKSamplingOptions sampling, SKPaint paint)
        {
            // The rest of the array still holds sprites of earlier calls.
            if (count < size) Array.Clear(Places, count, size - count);
            if (isTinted) canvas.DrawAtlas(image, Sources, Places, Colours, SKBlendMode.Modulate, sampling, paint);
            else canvas.DrawAtlas(image, Sources, Places, sampling, paint);
        }
    }
}
