using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// Rays for light that turns: an image that turns would cost far more in each frame. So would a path, whose edges are
/// smoothed on a picture of their own: these triangles bring their soft edges along.
/// </summary>
/// <param name="fades">Towards the rim.</param>
public sealed class TurningRays(float radius, int count, bool fades = false)
{
    /// <summary>How wide the soft edges become at the rim.</summary>
    private const float Edge = 4;

    /// <summary>Pixels by which the rim moves, or nothing does: nobody sees less, but all that lies there would be drawn anew.</summary>
    private const float Step = 1.5f;

    private readonly SKVertices _rays = Create(radius, count, fades ? SKColors.White.WithAlpha(0) : SKColors.White);
    private readonly SKPaint _paint = new();

    public float Radius => radius;

    /// <param name="turn">As a share of a whole one.</param>
    public void Draw(Painter painter, float x, float y, SKColor colour, float turn)
    {
        _paint.Color = colour;
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(x, y);
        var step = Step / (radius * painter.Scale);
        canvas.RotateRadians(MathF.Round(turn * MathF.Tau / step) * step);
        painter.Stroke(SKRect.Create(-radius, -radius, 2 * radius, 2 * radius), _rays, colour).DrawVertices(_rays, SKBlendMode.Modulate, _paint);
        canvas.Restore();
    }

    private static SKVertices Create(float radius, int count, SKColor rim)
    {
        var (corners, colours) = (new List<SKPoint>(), new List<SKColor>());
        for (var i = 0; i < count; i++)
        {
            var (first, second) = (Point(i, radius), Point(i + 0.5f, radius));
            Add(first, second, rim);
            Add(first, first + Point(i - count / 4f, Edge), SKColors.White.WithAlpha(0));
            Add(second, second + Point(i + 0.5f + count / 4f, Edge), SKColors.White.WithAlpha(0));
        }
        return SKVertices.CreateCopy(SKVertexMode.Triangles, [.. corners], [.. colours]);

        SKPoint Point(float ray, float distance)
        {
            var (sine, cosine) = MathF.SinCos(ray / count * MathF.Tau);
            return new(cosine * distance, sine * distance);
        }

        // From the middle to the rim.
        void Add(SKPoint side, SKPoint otherSide, SKColor otherColour)
        {
            corners.AddRange([default, side, otherSide]);
            colours.AddRange([SKColors.White, rim, otherColour]);
        }
    }
}
