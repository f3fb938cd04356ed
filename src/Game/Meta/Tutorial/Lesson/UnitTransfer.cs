/*
 * Draws one curve in two ways: as an arrow, whose path is built at the first Draw and then kept,
 * and as the route of the unit, computed anew in each frame from the clock. Both use the same
 * three points, so the unit stays on the line.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Tutorial.Lesson;

/// <summary>Shows how an enemy gets from the player's road to the rival's: it flies along a yellow arrow, again and again.</summary>
internal sealed class UnitTransfer(SceneObject from, SceneObject to) : Behaviour, IDraw
{
    private const float Seconds = 1.2f, Rest = 0.4f;

    private static readonly PictureArt Unit = new("units/0-usual", 110);

    private readonly SKPaint _line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    /// <summary>
    /// Isn't rebuilt if the two objects move later. Owned by this object and disposed with it.
    /// </summary>
    private SKPath? _path;

    public void Draw(Painter painter)
    {
        var (start, end) = (Centre(from), Centre(to));
        // Has the same x as the start, so the curve leaves the road vertically before it turns.
        var bend = new Vector2(start.X, end.Y + 260);
        _path ??= CreatePath(start, bend, end);
        // The wider dark stroke comes first; the yellow one on top leaves an edge of 6 units on
        // each side.
        foreach (var (colour, width) in new[] { (Palette.Ink, 28), (Palette.Yellow.Full, 16) })
        {
            (_line.Color, _line.StrokeWidth) = (colour.Fade(painter.Alpha), width);
            painter.Stroke(SKRect.Inflate(_path.Bounds, width, width)).DrawPath(_path, _line);
        }

        // A round takes 1.6 seconds. From 1.2 on, the value stays at 1, where the last factor
        // below is 0, so the unit is gone during the rest.
        var time = Math.Min(1, (float)(Stage.Clock.RealTime % (Seconds + Rest)) / Seconds);
        var way = Ease.InOutSine(time);
        // Three nested interpolations give the point of the quadratic curve that QuadTo draws.
        var place = Vector2.Lerp(Vector2.Lerp(start, bend, way), Vector2.Lerp(bend, end, way), way);
        painter.DrawMoving(Unit, place, 1 - 0.3f * way, 1 - MathF.Pow(time, 8));
    }

    protected override void OnDestroyed()
    {
        _path?.Dispose();
        _line.Dispose();
    }

    private static SKPath CreatePath(Vector2 start, Vector2 bend, Vector2 end)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(start.X, start.Y);
        builder.QuadTo(bend.X, bend.Y, end.X, end.Y);
        // Two short lines at the end form the arrow's tip, in the direction in which the curve ends.
        var back = Vector2.Normalize(bend - end) * 46;
        foreach (var turn in new[] { 0.6f, -0.6f })
        {
            var side = Vector2.Transform(back, Matrix3x2.CreateRotation(turn));
            builder.MoveTo(end.X, end.Y);
            builder.LineTo(end.X + side.X, end.Y + side.Y);
        }
        return builder.Detach();
    }

    private Vector2 Centre(SceneObject item) => Rect.CentreOf(item.Rect!);
}
