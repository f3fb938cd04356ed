using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit.Figures;

/// <summary>Draws a flash of lightning between two points. It jumps to another shape every 50 ms.</summary>
public static class Lightning
{
    private const int Shapes = 4;
    private const float Thickest = 1.4f;

    private static readonly float[] Lengths = [60, 120, 240, 480];

    private static readonly BoltLook[][] Bolts =
        Array.ConvertAll(Lengths, static length => Enumerable.Range(0, Shapes).Select(shape => new BoltLook(length, shape)).ToArray());

    /// <summary>Has all shapes painted. Call it before the first flash, which otherwise comes late.</summary>
    public static void Prepare(Atlas atlas)
    {
        foreach (var bolts in Bolts)
            foreach (var bolt in bolts) atlas.Get(bolt);
    }

    /// <param name="strength">How thick the flash is: 1 for a strike, less for wires and sparks.</param>
    public static void Draw(SpriteBatch batch, float x0, float y0, float x1, float y1, double time, float strength = 1)
    {
        var (bolt, stretch, angle) = Choose(x0, y0, x1, y1, time, strength);
        batch.AddStretched(batch.Atlas.Get(bolt), x0, y0, stretch, Math.Min(stretch, Thickest * strength), angle);
    }

    /// <summary>Draws a flash without a sprite batch, for a screen that shows only a few of them.</summary>
    public static void Draw(Painter painter, float x0, float y0, float x1, float y1, double time, float strength = 1)
    {
        var (bolt, stretch, angle) = Choose(x0, y0, x1, y1, time, strength);
        painter.Canvas.Save();
        painter.Canvas.Translate(x0, y0);
        painter.Canvas.RotateRadians(angle);
        painter.Canvas.Scale(stretch, Math.Min(stretch, Thickest * strength));
        painter.Draw(bolt);
        painter.Canvas.Restore();
    }

    private static (BoltLook Bolt, float Stretch, float Angle) Choose(float x0, float y0, float x1, float y1, double time, float strength)
    {
        var (wayX, wayY) = (x1 - x0, y1 - y0);
        var length = MathF.Sqrt(wayX * wayX + wayY * wayY);
        // For a thin flash, a longer shape is made smaller.
        var size = 0;
        while (size < Lengths.Length - 1 && Lengths[size] * Thickest * strength < length) size++;
        var shape = (int)(time * 20) * 7 + (int)(x0 + y1);
        return (Bolts[size][(shape % Shapes + Shapes) % Shapes], length / Lengths[size], MathF.Atan2(wayY, wayX));
    }

    /// <summary>One shape of a flash, from the origin to the right.</summary>
    private sealed record BoltLook(float Length, int Shape) : Artwork
    {
        private int Parts => Math.Max(6, (int)Length / 60);

        private float SideStep => Math.Min(Length * 0.11f, 40);

        /// <summary>
        /// Measures only the shape itself, since empty parts of an image would take time to draw, too. Some shapes jump less far to the sides than
        /// others.
        /// </summary>
        public override SKRect Measure(Assets assets)
        {
            using var path = CreatePath();
            return SKRect.Inflate(path.Bounds, 14, 14);
        }

        public override void Paint(Painter painter)
        {
            using var path = CreatePath();
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeCap = SKStrokeCap.Round,
                StrokeJoin = SKStrokeJoin.Round,
            };
            Stroke(26, Palette.Rgb(0x3FA0FF).Fade(0.35f));
            Stroke(13, Palette.Rgb(0x6FD8FF).Fade(0.9f));
            Stroke(5, SKColors.White);

            void Stroke(float width, SKColor colour)
            {
                (paint.StrokeWidth, paint.Color) = (width, colour);
                painter.Canvas.DrawPath(path, paint);
            }
        }

        private SKPath CreatePath()
        {
            var random = new Random(Shape * 31 + (int)Length);
            using var builder = new SKPathBuilder();
            builder.MoveTo(0, 0);
            for (var i = 1; i < Parts; i++) builder.LineTo(Length * i / Parts, (random.NextSingle() - 0.5f) * 2 * SideStep);
            builder.LineTo(Length, 0);
            return builder.Detach();
        }
    }
}
