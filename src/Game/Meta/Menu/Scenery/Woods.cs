/*
 * Paints mountains, two rows of pines, the ground and the props once as land, each layer covering
 * the feet of the one before. The sun is not part of the painted sky: DrawFar draws it each frame,
 * so it can bob behind the land. Sun sets the middle of both the glow and the disc, so they move
 * together if it is changed.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>The scenery of the Ranger league: a camp in the woods at sunset.</summary>
internal sealed class Woods : Place
{
    private static readonly SunLook Disc = new();

    public override (SKColor Upper, SKColor Middle, SKColor Horizon) Sky => (Palette.Rgb(0x8A3E9E), Palette.Rgb(0xF0705A), Palette.Rgb(0xFFD27A));

    public override Vector2 Sun => new(730, 800);

    public override SKColor Rays => Palette.Rgb(0xFFE0A0).Fade(0.3f);

    public override float Clouds => 0.5f;

    /// <summary>
    /// Created once for the instance and kept, so that reading it doesn't create a new filter each
    /// time.
    /// </summary>
    public override SKColorFilter? Tint { get; } = Touch(0xFF8A4A);

    public override void PaintSky(Painter painter) => painter.Canvas.Glow(Sun.X, Sun.Y, 520, Palette.Rgb(0xFFE28A).Fade(0.9f));

    public override void PaintLand(Painter painter)
    {
        var canvas = painter.Canvas;
        PaintMountain(canvas, 250, 620, 330);
        PaintMountain(canvas, 480, 560, 300);
        PaintMountain(canvas, 900, 660, 340);
        PaintPines(canvas, 1010, Palette.Rgb(0x6A2E7A), 3, 120, 210, 58);
        PaintPines(canvas, 1090, Palette.Rgb(0x3E1E56), 8, 150, 260, 74);
        PaintGround(
            painter,
            new(Palette.Rgb(0xB8A04A), Palette.Rgb(0x8A7430)),
            new(Palette.Rgb(0xC4B45A), Palette.Rgb(0x7A6E30)),
            new(Palette.Rgb(0xCC9060), Palette.Rgb(0x9A5E38)),
            Palette.Rgb(0x5A3420));
        PaintProps(
            painter, ("tent", 120, 1160, 220), ("pine", 1020, 1150, 230), ("rock", 180, 1440, 110), ("wood", 900, 1430, 100), ("mushroom", 980, 1460, 70));
    }

    /// <summary>
    /// Only the disc moves; the glow stays. The disc is 118 units in radius around a height of 800,
    /// so the left slope of the last mountain, at 880 below the sun's middle, covers its lower
    /// part.
    /// </summary>
    public override void DrawFar(Painter painter, double time) => painter.Draw(Disc, Sun.X, Sun.Y + 16 * time.Swing(0.25));

    /// <summary>
    /// The foot is at 1100, behind the ground. The mountain reaches half to each side of x: at 250
    /// with a half of 330, from -80 to 580.
    /// </summary>
    private static void PaintMountain(SKCanvas canvas, float x, float top, float half)
    {
        canvas.Fill([new(x - half, 1100), new(x, top), new(x + half, 1100)], new(Palette.Rgb(0xA0529E), Palette.Rgb(0x6E3680)));
        // Darkens the right flank, from a line that runs a little right of the middle.
        canvas.Fill([new(x, top), new(x + half, 1100), new(x + half * 0.2f, 1100)], Palette.Rgb(0x5A2A70).Fade(0.5f));
        // Both are a fifth of the mountain's own measures, which keeps the outer corners of the
        // snow on the slopes. With a top of 620 and a half of 330, the snow reaches 96 down and 66
        // to each side there.
        var snow = (1100 - top) * 0.2f;
        var side = half * 0.2f;
        canvas.Fill(
            [
                new(x, top),
                new(x + side, top + snow),
                new(x + side * 0.4f, top + snow * 0.8f),
                new(x, top + snow * 1.15f),
                new(x - side * 0.45f, top + snow * 0.8f),
                new(x - side, top + snow),
            ],
            Palette.Rgb(0xFFD8D0));
    }

    private static void PaintPines(SKCanvas canvas, float ground, SKColor colour, int seed, float least, float most, float pitch)
    {
        var random = new Random(seed);
        // Steps by 0.7 to 1.3 of the pitch: with 58, from about 41 to 75 units.
        for (var x = -20f; x < 1100; x += pitch * (0.7f + 0.6f * random.NextSingle()))
        {
            var height = least + random.NextSingle() * (most - least);
            // Three triangles, each 0.48 of the height tall and wider than the one above. For a
            // tree of 100 they span 100 to 52, 76 to 28 and 52 to 4 above the ground, so each tip
            // hides inside the tier before it.
            for (var i = 0; i < 3; i++)
                canvas.Fill(
                    [
                        new(x, ground - height + i * height * 0.24f),
                        new(x + height * (0.16f + 0.06f * i), ground - height * (0.52f - 0.24f * i)),
                        new(x - height * (0.16f + 0.06f * i), ground - height * (0.52f - 0.24f * i)),
                    ], colour);
            // The trunk starts inside the lowest tier and ends below the ground line, so no gap
            // shows at either end.
            canvas.Fill(new Box(x - 5, ground - height * 0.1f, 10, height * 0.2f), colour);
        }
    }

    private sealed record SunLook : Artwork
    {
        /// <summary>
        /// Leaves one unit of room around the painted disc of 118.
        /// </summary>
        public override SKRect Measure(Assets assets) => Box.Circle(0, 0, 119);

        public override void Paint(Painter painter)
        {
            painter.Canvas.Oval(0, 0, 118, 118, Palette.Rgb(0xFFF0B0));
            painter.Canvas.Oval(0, 0, 104, 104, new(Palette.Rgb(0xFFF6C8), Palette.Rgb(0xFFC85A)));
        }
    }
}
