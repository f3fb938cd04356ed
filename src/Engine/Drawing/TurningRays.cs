using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// Rays in one plain colour, for light that turns: a turning image, or rays with a gradient, would cost far more in each
/// frame. So would a path, whose edges are smoothed on a picture of their own: these triangles bring their soft edges along.
/// </summary>
public sealed class TurningRays(float radius, int count)
{
    /// <summary>How wide the soft edges become at the rim.</summary>
    private const float Edge = 4;

    private readonly SKVertices _rays = Create(radius, count);

    /// <param name="turn">As a share of a whole one.</param>
    public void Draw(Painter painter, float x, float y, SKColor colour, float turn)
    {
        using var paint = new SKPaint { Color = colour };
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn * 360);
        painter.Stroke(SKRect.Create(-radius, -radius, 2 * radius, 2 * radius), _rays, colour).DrawVertices(_rays, SKBlendMode.Modulate, paint);
        canvas.Restore();
    }

    private static SKVertices Create(float radius, int count)
    {
        var (corners, colours) = (new List<SKPoint>(), new List<SKColor>());
        for (var i = 0; i < count; i++)
        {
            var (first, second) = (Point(i, radius), Point(i + 0.5f, radius));
            Add(first, second, SKColors.White);
            Add(first, first + Point(i - count / 4f, Edge), SKColors.Transparent);
            Add(second, second + Point(i + 0.5f + count / 4f, Edge), SKColors.Transparent);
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
            colours.AddRange([SKColors.White, SKColors.White, otherColour]);
        }
    }
}
