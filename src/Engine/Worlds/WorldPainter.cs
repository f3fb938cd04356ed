using System.Numerics;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Worlds;

/// <summary>Draws things of a world at their places on the canvas. Sprites are collected and drawn together, in their order.</summary>
public sealed class WorldPainter(Atlas atlas)
{
    private readonly SpriteBatch _batch = new(atlas);
    private Painter _painter = null!;
    private float _zoom;
    private bool? _shines;

    /// <summary>For sprites that cover what is behind them.</summary>
    public SpriteBatch Sprites => Batch(shines: false);

    /// <summary>For what is no sprite.</summary>
    public Painter Painter
    {
        get
        {
            _batch.End();
            // Whoever draws by himself may bring new sprites into the atlas, and the batch has to see them.
            _shines = null;
            return _painter;
        }
    }

    /// <summary>From places of the world to the canvas.</summary>
    public Matrix3x2 Matrix { get; private set; }

    internal float Alpha { set => _painter.Alpha = value; }

    /// <summary>Where a place of the world is on the canvas.</summary>
    public SKPoint ToCanvas(Vector3 place)
    {
        var point = Vector2.Transform(new Vector2(place.X, place.Y), Matrix);
        return new(point.X, point.Y);
    }

    public void Draw(Sprite sprite, in Matrix4x4 world, SKColor tint, bool shines = false)
    {
        var place = ToCanvas(world.Translation);
        var (right, up) = (new Vector2(world.M11, world.M12), new Vector2(world.M21, world.M22));
        var angle = -MathF.Atan2(right.Y, right.X);
        var (width, height) = (right.Length() * _zoom, up.Length() * _zoom);
        if (right.X * up.Y < right.Y * up.X) height = -height;
        if (Math.Abs(width - height) < 0.001f * width) Batch(shines).Add(sprite, place.X, place.Y, width, angle, tint);
        else Batch(shines).AddStretched(sprite, place.X, place.Y, width, height, angle, tint);
    }

    internal void Begin(Painter painter, Matrix3x2 toCanvas, float zoom)
    {
        (_painter, Matrix, _zoom, _shines) = (painter, toCanvas, zoom, false);
        _batch.Begin(painter);
    }

    internal void End() => _batch.End();

    private SpriteBatch Batch(bool shines)
    {
        if (shines != _shines)
        {
            _batch.End();
            _batch.Begin(_painter, shines);
            _shines = shines;
        }
        return _batch;
    }
}
