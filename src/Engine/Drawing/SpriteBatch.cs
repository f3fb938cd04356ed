using System.Numerics;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Draws many sprites of one atlas with a few calls and without making objects.</summary>
public sealed class SpriteBatch(Atlas atlas)
{
    /// <summary>With fewer sprites, it isn't worth a call of its own that others need no smoothing.</summary>
    private const int FewSprites = 12;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear), Exact = new(SKFilterMode.Nearest);

    /// <summary>Skia draws whole arrays, so few sprites go through small ones.</summary>
    private readonly Chunk[] _chunks = [new(16), new(64), new(256)];
    private readonly SKPaint _paint = new();
    private readonly Dictionary<SKColor, SKColorFilter> _tints = [];
    private Painter _painter = null!;
    private SKImage _image = null!;
    private SKPoint _corner;
    private Matrix3x2 _toPixels;
    private SKRectI _clip;
    private int _count;

    /// <summary>A pixel of the atlas is as large as one of the screen.</summary>
    private bool _hasScreenSize;

    /// <summary>What waits to be drawn may be copied pixel by pixel, which takes software OpenGL half as long as smoothing.</summary>
    private bool _isExact;

    private bool _isTinted;

    public Atlas Atlas => atlas;

    private Chunk Largest => _chunks[^1];

    /// <summary>Best ask the atlas for all sprites before this, or the frame is drawn once more.</summary>
    /// <param name="shines">Adds light to what is behind instead of covering it.</param>
    public void Begin(Painter painter, bool shines = false)
    {
        (_painter, _image, _count) = (painter, atlas.Image(painter), 0);
        _paint.BlendMode = shines ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        var matrix = painter.Canvas.TotalMatrix;
        _corner = new(matrix.TransX, matrix.TransY);
        if (painter.Changes is not null) (_toPixels, _clip) = (Painter.ToPixels(matrix), painter.Canvas.DeviceClipBounds);
        _hasScreenSize = matrix is { SkewX: 0, SkewY: 0 } && matrix.ScaleX == matrix.ScaleY && Math.Abs(matrix.ScaleX / atlas.Scale - 1) < 0.0005f;
    }

    /// <summary>The place nearest to one where the corners of four pixels meet: there, sprites of their own size are sharp.</summary>
    public (float X, float Y) ToPixel(float x, float y) => !_hasScreenSize ? (x, y)
        : ((MathF.Round(x * atlas.Scale + _corner.X) - _corner.X) / atlas.Scale, (MathF.Round(y * atlas.Scale + _corner.Y) - _corner.Y) / atlas.Scale);

    /// <param name="x">Where the artwork's zero point is placed.</param>
    /// <param name="angle">In radians, with the clock.</param>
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

    /// <summary>For what is squashed or stretched. Best many in a row: they interrupt the others.</summary>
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

    /// <summary>Draws what was added since the last call.</summary>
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
            // What is left from before must not be seen.
            if (count < size) Array.Clear(Places, count, size - count);
            if (isTinted) canvas.DrawAtlas(image, Sources, Places, Colours, SKBlendMode.Modulate, sampling, paint);
            else canvas.DrawAtlas(image, Sources, Places, sampling, paint);
        }
    }
}
