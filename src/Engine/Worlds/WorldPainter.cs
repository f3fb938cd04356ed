using System.Numerics;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Worlds;

/// <summary>Draws things of a world at their places. Sprites are collected and drawn together, in their order.</summary>
public sealed class WorldPainter(Atlas atlas)
{
    private readonly SpriteBatch _batch = new(atlas);
    private Painter _painter = null!;
    private Matrix3x2 _toCanvas;
    private float _zoom;
    private bool _shines;

    /// <summary>How opaque what is drawn now should be, from the alphas of all parents.</summary>
    public float Alpha { get; internal set; }

    /// <summary>For what is no sprite. What it gets is drawn above all sprites so far; its units are the canvas' own.</summary>
    public Painter Painter
    {
        get
        {
            _batch.End();
            _painter.Alpha = Alpha;
            return _painter;
        }
    }

    /// <summary>Where a place of the world is on the canvas.</summary>
    public SKPoint ToCanvas(Vector3 place)
    {
        var point = Vector2.Transform(new Vector2(place.X, place.Y), _toCanvas);
        return new(point.X, point.Y);
    }

    public void Draw(Sprite sprite, in Matrix4x4 world, SKColor tint, bool shines = false)
    {
        if (shines != _shines)
        {
            _batch.End();
            _shines = shines;
            _batch.Begin(_painter, shines);
        }
        var place = ToCanvas(world.Translation);
        var (right, up) = (new Vector2(world.M11, world.M12), new Vector2(world.M21, world.M22));
        var angle = -MathF.Atan2(right.Y, right.X);
        var (width, height) = (right.Length() * _zoom, up.Length() * _zoom);
        if (right.X * up.Y < right.Y * up.X) height = -height;
        if (Math.Abs(width - height) < 0.001f * width) _batch.Add(sprite, place.X, place.Y, width, angle, tint, Alpha);
        else _batch.AddStretched(sprite, place.X, place.Y, width, height, angle, tint, Alpha);
    }

    internal void Begin(Painter painter, Matrix3x2 toCanvas, float zoom)
    {
        (_painter, _toCanvas, _zoom, _shines) = (painter, toCanvas, zoom, false);
        // The batch fades by the painter's alpha; here, each thing brings the alphas of all its parents.
        painter.Alpha = 1;
        _batch.Begin(painter);
    }

    internal void End() => _batch.End();
}
