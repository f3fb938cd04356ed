using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// Rays in one plain colour, for light that turns: a turning image, or rays with a gradient, would cost far more in each
/// frame. So would a path, whose edges are smoothed on a picture of their own: these triangles bring their soft edges along.
/// </summary>
public sealed class TurningRays(float radius, int count)
{
    private const float Edge = 2;

    private readonly SKVertices _rays = Create(radius, count);

    /// <param name="turn">As a share of a whole one.</param>
    public void Draw(SKCanvas canvas, float x, float y, SKColor colour, float turn)
    {
        using var paint = new SKPaint { Color = colour };
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn * 360);
        canvas.DrawVertices(_rays, SKBlendMode.Modulate, paint);
        canvas.Restore();
    }

    private static SKVertices Create(float radius, int count)
    {
        var (corners, colours) = (new List<SKPoint>(), new List<SKColor>());
        for (var i = 0; i < count; i++)
        {
            var (first, second) = (Point(i, radius), Point(i + 0.5f, radius));
            Add(default, first, second, SKColors.White);
            AddEdge(first, Point(i - count / 4f, Edge));
            AddEdge(second, Point(i + 0.5f + count / 4f, Edge));
        }
        return SKVertices.CreateCopy(SKVertexMode.Triangles, [.. corners], [.. colours]);

        SKPoint Point(float ray, float distance)
        {
            var (sine, cosine) = MathF.SinCos(ray / count * MathF.Tau);
            return new(cosine * distance, sine * distance);
        }

        void AddEdge(SKPoint end, SKPoint outwards)
        {
            Add(default, end, end + outwards, SKColors.Transparent);
            Add(default, end + outwards, outwards, SKColors.Transparent);
            colours[^2] = SKColors.Transparent;
        }

        void Add(SKPoint a, SKPoint b, SKPoint c, SKColor last)
        {
            corners.AddRange([a, b, c]);
            colours.AddRange([SKColors.White, SKColors.White, last]);
        }
    }
}
