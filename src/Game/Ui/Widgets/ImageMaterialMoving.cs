using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Widgets;

/// <summary>Fills its object with a pattern that drifts without an end.</summary>
/// <param name="tile">The picture that is repeated. Its measure tells the distance from one copy to the next.</param>
public sealed class ImageMaterialMoving(Artwork tile) : Behaviour, IDraw
{
    /// <summary>By how many tiles the pattern moves in a second.</summary>
    public float Speed { get; init; } = 1;

    /// <summary>Where the pattern moves: X is to the right, Y is down.</summary>
    public Vector2 Direction { get; init; } = Vector2.UnitX;

    /// <summary>Whether every second row is moved by half a tile, as in brickwork.</summary>
    public bool IsStaggered { get; init; }

    public void Draw(Painter painter)
    {
        var size = tile.Measure(painter.Assets);
        var way = Stage.Clock.SlowTime * Speed;
        var rows = IsStaggered ? 2 : 1;
        var (left, top) = (ToPixel(Phase(way * Direction.X) * size.Width), ToPixel(Phase(way * Direction.Y / rows) * rows * size.Height));
        painter.Canvas.ClipRect(new(0, 0, Rect.Width, Rect.Height));
        for (var row = -rows; top + row * size.Height < Rect.Height; row++)
            for (var x = left - size.Width * (row % rows == 0 ? 1 : 1.5f); x < Rect.Width; x += size.Width)
                painter.Draw(tile, x - size.Left, top + row * size.Height - size.Top);

        // All tiles move on by a pixel in the same frame. In between, nothing has to be drawn anew.
        float ToPixel(float place) => MathF.Round(place * painter.Scale) / painter.Scale;
    }

    private static float Phase(double shift) => (float)(shift - Math.Floor(shift));
}
