/*
 * Splits the scenery into a still part and a moving part. PaintLand paints the stands,
 * floodlights, bunting, ground and props from back to front, while DrawNear draws the fireworks
 * and confetti for a given time. Both movements are computed from that time alone, so nothing is
 * remembered between calls. The constructor's flag picks colours, swaps one prop and turns the
 * fireworks on.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>
/// The scenery of the Champion league: full stands and a red carpet. For the Legend league, the sky is golden and full of fireworks.
/// </summary>
internal sealed class Arena(bool isGolden) : Place
{
    private const int Rockets = 3, Sparks = 12;
    private const float RocketSeconds = 2.6f;

    private static readonly PictureArt[] Lights = [new("effects/star4", 32), new("effects/dot", 26)];

    private static readonly uint[] Colours = [0xFF5A7A, 0xFFD23A, 0x6FE04A, 0x4FB8FF, 0xC57BFF, 0xFFFFFF];

    /// <summary>
    /// Static fields are initialized in the order in which they are written, so this one must stay
    /// below Colours, which would otherwise still be null here.
    /// </summary>
    private static readonly SlipLook[] Slips = Array.ConvertAll(Colours, static colour => new SlipLook(colour));

    public override (SKColor Upper, SKColor Middle, SKColor Horizon) Sky => isGolden
        ? (Palette.Rgb(0x7A2EA0), Palette.Rgb(0xF09A2E), Palette.Rgb(0xFFF0A0))
        : (Palette.Rgb(0x6A2EB8), Palette.Rgb(0xE070B0), Palette.Rgb(0xFFD0A0));

    public override Vector2 Sun => new(540, 860);

    public override SKColor Rays => Palette.Rgb(isGolden ? 0xFFF0A0u : 0xFFE0F0).Fade(0.3f);

    public override float Clouds => 0;

    public override SKColorFilter? Tint { get; } = Touch(isGolden ? 0xFFC04Au : 0xE070B0);

    public override float Top => 280;

    public override void PaintLand(Painter painter)
    {
        PaintStands(painter.Canvas);
        foreach (var x in (ReadOnlySpan<float>)[96, 984]) PaintFloodlight(painter.Canvas, x);
        PaintBunting(painter.Canvas);
        PaintGround(
            painter,
            new(Palette.Rgb(0xFFE2A8), Palette.Rgb(0xF0C07A)),
            new(Palette.Rgb(0xFFEBC0), Palette.Rgb(0xE8B878)),
            new(Palette.Rgb(0xF4505A), Palette.Rgb(0xB8203A)),
            isGolden ? Palette.Rgb(0xFFD23A) : Palette.Rgb(0xF0B030));
        foreach (var (x, picture) in (ReadOnlySpan<(float, string)>)[(70, "ui/trophy"), (1010, isGolden ? "ui/star" : "items/medal")])
            painter.Picture(picture, x, 1090, 140);
        painter.Picture("items/medal", 170, 1420, 90);
        painter.Picture("ui/star", 910, 1410, 90);
    }

    public override void DrawNear(Painter painter, double time)
    {
        // The rockets share a cycle of 2.6 seconds and are a third of it apart, so a new burst
        // begins about every 0.87 seconds.
        for (var i = 0; isGolden && i < Rockets; i++) DrawRocket(painter, time / RocketSeconds + i / (double)Rockets, i);
        var (canvas, alpha) = (painter.Canvas, painter.Alpha);
        for (var i = 0; i < 34; i++)
        {
            var (way, turn) = (time.Lap(1 / (0.05 + 0.02 * (i % 3)), i * 0.754878), time.Turn(2) + i);
            // The long edge of the turning slip, seen at a slant. Its angle and length become the
            // rotation and the scale below: after a quarter turn it is (0, 0.55), so the slip
            // stands upright at 55% of its length.
            var slip = new Vector2(MathF.Cos(turn), MathF.Sin(turn) * 0.55f);
            canvas.Save();
            // Multiples of 0.618034 modulo 1 spread the slips unevenly over the width: before the
            // sway, slip 1 is at 667 and slip 2 at 255.
            canvas.Translate(i * 0.618034f % 1 * 1080 + 24 * MathF.Sin(turn), 330 + way * 560);
            canvas.RotateRadians(MathF.Atan2(slip.Y, slip.X));
            canvas.Scale(slip.Length(), 1);
            // Full until 80% of the way, then fading to nothing, so that the jump back to the top
            // isn't seen. It starts from the saved alpha, or the fades of the slips would
            // multiply.
            painter.Alpha = alpha * Math.Min(1, 5 * (1 - way));
            painter.Draw(Slips[i % Slips.Length]);
            canvas.Restore();
        }
        painter.Alpha = alpha;
    }

    private static void DrawRocket(Painter painter, double time, int number)
    {
        // The whole part numbers the burst and stays the same while it lasts, which holds its
        // place fixed. The fraction is its age.
        var (shot, age) = (Math.Floor(time), time.Lap(1));
        var (x, y) = (140 + 800 * Share(shot * 0.618034 + number * 0.37), 380 + 240 * Share(shot * 0.754878 + number * 0.21));
        // The burst spreads fast at first and fades fast at last: at half its age, the reach is
        // 112.5 of 150 and the alpha factor is 0.75.
        var (reach, alpha) = (150 * (1 - (1 - age) * (1 - age)), 1 - age * age);
        var before = painter.Alpha;
        painter.Alpha *= alpha;
        for (var i = 0; i < Sparks; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Sparks);
            painter.Draw(Lights[i % 2], x + sine * reach, y - cosine * reach + 40 * age * age);
        }
        painter.Alpha = before;

        static float Share(double value) => (float)(value % 1);
    }

    private static void PaintStands(SKCanvas canvas)
    {
        // The fixed seed gives the same crowd at each painting. One more call of random in the
        // loops would change the people after it.
        var random = new Random(6);
        for (var tier = 0; tier < 4; tier++)
        {
            var (top, rise) = (740f + tier * 88, 40f - tier * 8);
            // The box is 400 high, but the next tier begins 88 lower and covers the rest, so the
            // tiers must be painted from the top down.
            canvas.Fill(
                new Box(-20, top, 1120, 400),
                tier % 2 == 0 ? new(Palette.Rgb(0x7A3AA8), Palette.Rgb(0x54247E)) : new(Palette.Rgb(0x8A48B8), Palette.Rgb(0x5E2A8A)));
            canvas.Fill(new Box(-20, top - 8, 1120, 16, 8), Palette.Gold);
            for (var row = 0; row < 2; row++)
                for (var x = -10f + row * 14; x < 1090; x += 30)
                {
                    var (head, shirt) = (top + 28 + row * 28 + rise * 0.1f * random.NextSingle(), Palette.Rgb(Colours[random.Next(Colours.Length)]));
                    canvas.Oval(x, head + 16, 13, 12, shirt.Fade(0.75f));
                    canvas.Oval(x, head, 9, 10, Palette.Rgb(random.Next(2) == 0 ? 0xF0C0A0u : 0x9A6444));
                }
        }
    }

    private static void PaintFloodlight(SKCanvas canvas, float x)
    {
        canvas.Line(x, 560, x, 1110, 16, Palette.Rgb(0x2E2A5A));
        canvas.Glow(x, 500, 210, Palette.Rgb(0xFFFFE0).Fade(0.75f));
        canvas.Fill(new Box(x - 86, 444, 172, 120, 16), Palette.Rgb(0x2E2A5A));
        for (var i = 0; i < 6; i++) canvas.Oval(x - 52 + i % 3 * 52, 476 + i / 3 * 54, 20, 20, Palette.Rgb(0xFFFBE0));
    }

    private static void PaintBunting(SKCanvas canvas)
    {
        for (var i = 0; i < 14; i++)
        {
            var (x, next) = (170 + i * 53f, 170 + (i + 1) * 53f);
            canvas.Line(x, Sag(x), next, Sag(next), 5, Palette.Rgb(0x4A3060));
            canvas.Fill(
                [new(x + 8, Sag(x + 8)), new(next - 8, Sag(next - 8)), new((x + next) / 2, Sag(x) + 50)],
                Palette.Rgb(Colours[i % Colours.Length]),
                4,
                Palette.Ink.Fade(0.5f));
        }

        // A parabola that hangs lowest in the middle: 670 at x = 540, and 600 at x = 170, where
        // the bunting begins.
        static float Sag(float x) => 600 + 70 * (1 - MathF.Pow((x - 540) / 370, 2));
    }

    /// <summary>Draws a slip of confetti.</summary>
    private sealed record SlipLook(uint Colour) : Artwork
    {
        public override SKRect Measure(Assets assets) => new(-15, -6, 15, 6);

        public override void Paint(Painter painter) => painter.Canvas.Line(-9, 0, 9, 0, 9, Palette.Rgb(Colour));
    }
}
