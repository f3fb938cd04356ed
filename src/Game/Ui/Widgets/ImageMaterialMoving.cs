using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Widgets;

/// <summary>A pattern that drifts over its object without an end.</summary>
/// <param name="tile">Its measure is what repeats.</param>
public sealed class ImageMaterialMoving(Artwork tile) : Behaviour, IDraw
{
    /// <summary>Tiles a second.</summary>
    public float Speed { get; init; } = 1;

    /// <summary>Right and down.</summary>
    public Vector2 Direction { get; init; } = Vector2.UnitX;

    public void Draw(Painter painter)
    {
        var size = tile.Measure(painter.Assets);
        var shift = Direction * (float)(Stage.Clock.Time * Speed % 1e5);
        var (left, top) = (Phase(shift.X) * size.Width, Phase(shift.Y) * size.Height);
        painter.Canvas.ClipRect(new(0, 0, Rect.Width, Rect.Height));
        for (var y = top - size.Height; y < Rect.Height; y += size.Height)
            for (var x = left - size.Width; x < Rect.Width; x += size.Width)
                painter.Draw(tile, x - size.Left, y - size.Top);
    }

    private static float Phase(float shift) => shift - MathF.Floor(shift);
}
