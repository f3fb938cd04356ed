using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Draws many sprites of one atlas with a few calls and without making objects.</summary>
public sealed class SpriteBatch(Atlas atlas)
{
    private const int Capacity = 256;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private readonly SKRect[] _sources = new SKRect[Capacity];
    private readonly SKRotationScaleMatrix[] _places = new SKRotationScaleMatrix[Capacity];
    private readonly SKColor[] _colours = new SKColor[Capacity];
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private Painter _painter = null!;
    private SKImage _image = null!;
    private int _count, _used;

    public Atlas Atlas => atlas;

    /// <summary>Ask the atlas for all sprites before this, or they are seen one frame later.</summary>
    /// <param name="shines">Adds light to what is behind instead of covering it.</param>
    public void Begin(Painter painter, bool shines = false)
    {
        (_painter, _image, _count) = (painter, atlas.Image(painter), 0);
        _paint.BlendMode = shines ? SKBlendMode.Plus : SKBlendMode.SrcOver;
    }

    /// <param name="x">Where the artwork's zero point is placed.</param>
    /// <param name="angle">In radians, with the clock.</param>
    public void Add(Sprite sprite, float x, float y, float scale = 1, float angle = 0, SKColor? tint = null, float alpha = 1)
    {
        alpha *= _painter.Alpha;
        if (alpha <= 0 || scale <= 0) return;
        if (_count == Capacity) End();
        var colour = tint ?? SKColors.White;
        scale /= atlas.Scale;
        _sources[_count] = sprite.Source;
        _places[_count] = SKRotationScaleMatrix.Create(scale, angle, x, y, sprite.Origin.X, sprite.Origin.Y);
        _colours[_count++] = alpha < 1 ? colour.Fade(alpha) : colour;
    }

    /// <summary>For what is squashed, stretched or mirrored. In order with the others, but slower.</summary>
    public void Add(Sprite sprite, float x, float y, float scaleX, float scaleY, float angle, float alpha)
    {
        if (scaleX == scaleY)
        {
            Add(sprite, x, y, scaleX, angle, null, alpha);
            return;
        }
        End();
        var canvas = _painter.Canvas;
        var before = canvas.TotalMatrix;
        canvas.Translate(x, y);
        if (angle != 0) canvas.RotateRadians(angle);
        canvas.Scale(scaleX / atlas.Scale, scaleY / atlas.Scale);
        _paint.Color = SKColors.White.Fade(alpha * _painter.Alpha);
        var size = sprite.Source.Size;
        canvas.DrawImage(_image, sprite.Source, SKRect.Create(-sprite.Origin.X, -sprite.Origin.Y, size.Width, size.Height), Smooth, _paint);
        _paint.Color = SKColors.White;
        canvas.SetMatrix(before);
    }

    /// <summary>Draws what was added since the last call.</summary>
    public void End()
    {
        if (_count == 0) return;
        // The call takes whole arrays: what is left from before must not be seen.
        if (_count < _used) Array.Clear(_places, _count, _used - _count);
        _painter.Canvas.DrawAtlas(_image, _sources, _places, _colours, SKBlendMode.Modulate, Smooth, _paint);
        (_used, _count) = (_count, 0);
    }
}
