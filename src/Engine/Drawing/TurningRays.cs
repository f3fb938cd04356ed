using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// Draws rays of light that rotate. They are triangles with soft edges: these are drawn much faster than a rotated image or a path.
/// </summary>
/// <param name="fades">Whether the rays fade towards the rim.</param>
public sealed class TurningRays(float radius, int count, bool fades = false)
{
    /// <summary>The width of the soft edges at the rim.</summary>
    private const float Edge = 4;

    /// <summary>
    /// The rays rotate in steps, of so many pixels at the rim. Nobody would see smaller ones, but everything there would have to be drawn
    /// again.
    /// </summary>
    private const float Step = 1.5f;

    private readonly SKVertices _rays = Create(radius, count, fades ? SKColors.White.WithAlpha(0) : SKColors.White);
    private readonly SKPaint _paint = new();

    public float Radius => radius;

    /// <param name="turn">By how much the rays are rotated, as a share of a full turn.</param>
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

        // Adds a triangle that reaches from the middle to the rim.
        void Add(SKPoint side, SKPoint otherSide, SKColor otherColour)
        {
            corners.AddRange([default, side, otherSide]);
            colours.AddRange([SKColors.White, rim, otherColour]);
        }
    }
}
