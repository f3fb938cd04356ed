using System.Numerics;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Worlds;

/// <summary>
/// Draws the objects of a world for a <see cref="WorldCamera"/>. Sprites are collected and then drawn together, in the order in which they
/// were added.
/// </summary>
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

    /// <summary>Draws everything that isn't a sprite. The sprites that were added before are drawn first.</summary>
    public Painter Painter
    {
        get
        {
            _batch.End();
            // The caller may bring new sprites into the atlas. The batch only sees them after it has begun again.
            _isCollecting = false;
            return _painter;
        }
    }

    /// <summary>The matrix from the world's space (y up) to the drawing space of the camera's rectangle (y down).</summary>
    public Matrix3x2 Matrix { get; private set; }

    internal float Alpha { set => _painter.Alpha = value; }

    /// <summary>Converts a position in the world to the drawing space of the camera's rectangle.</summary>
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
