using System.Numerics;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Worlds;

/// <summary>Draws things of a world at their places on the canvas. Sprites are collected and drawn together, in their order.</summary>
public sealed class WorldPainter(Atlas atlas)
{
    private readonly SpriteBatch _batch = new(atlas);
    private Painter _painter = null!;
    private bool _isCollecting;

    public SpriteBatch Sprites
    {
        get
        {
            if (!_isCollecting) Collect();
            return _batch;
        }
    }

    /// <summary>For what is no sprite.</summary>
    public Painter Painter
    {
        get
        {
            _batch.End();
            // Whoever draws by himself may bring new sprites into the atlas, and the batch has to see them.
            _isCollecting = false;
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

    internal void Begin(Painter painter, Matrix3x2 toCanvas)
    {
        (_painter, Matrix) = (painter, toCanvas);
        Collect();
    }

    internal void End() => _batch.End();

    private void Collect()
    {
        _batch.Begin(_painter);
        _isCollecting = true;
    }
}
