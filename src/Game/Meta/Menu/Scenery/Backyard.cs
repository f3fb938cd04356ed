/*
 * Paints everything that stands still once in PaintSky and PaintLand, and leaves only the swaying
 * washing to DrawNear. The rope belongs to the still part and the cloths to the moving one, so the
 * two meet only through the Rope height and matching x positions. The sway follows from the given
 * time, without any stored state.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>The scenery of the Rookie league: a morning behind the houses, with the washing on its line.</summary>
internal sealed class Backyard : Place
{
    private const float Rope = 699;

    private static readonly ClothLook[] Washing = [new(0xFF7A8A, 79), new(0xFFFFFF, 99), new(0xFFD65A, 79), new(0x7FD0FF, 99)];

    public override (SKColor Upper, SKColor Middle, SKColor Horizon) Sky => (Palette.Rgb(0x58B4F8), Palette.Rgb(0xA6E0FF), Palette.Rgb(0xF4FBE4));

    public override Vector2 Sun => new(170, 560);

    public override SKColor Rays => Palette.Rgb(0xFFF8D0).Fade(0.34f);

    public override bool HasSoftSky => false;

    public override void PaintSky(Painter painter)
    {
        painter.Canvas.Glow(Sun.X, Sun.Y, 420, Palette.Rgb(0xFFF3B0).Fade(0.95f));
        painter.Canvas.Oval(Sun.X, Sun.Y, 66, 66, Palette.Rgb(0xFFFBE0));
    }

    public override void PaintLand(Painter painter)
    {
        PaintHouse(painter.Canvas, 10, 330, 760, new(Palette.Rgb(0xFFEBCB), Palette.Rgb(0xF0CFA0)), new(Palette.Rgb(0xF47A5A), Palette.Rgb(0xC8402E)));
        PaintHouse(painter.Canvas, 716, 380, 730, new(Palette.Rgb(0xD6E4FA), Palette.Rgb(0xA8C0EA)), new(Palette.Rgb(0x6A80E0), Palette.Rgb(0x3E4CB0)));
        painter.Prop("tree", 420, 1060, 250);
        painter.Prop("tree", 690, 1050, 200);
        // Each picket is 32 wide and the step is 46, which leaves gaps of 14. The rail is painted
        // afterwards, so it runs across the pickets.
        for (var x = -8f; x < 1090; x += 46)
            painter.Canvas.Fill(
                [new(x, 1120), new(x, 1000), new(x + 16, 978), new(x + 32, 1000), new(x + 32, 1120)],
                new(SKColors.White, Palette.Rgb(0xD8E2F0)),
                4,
                Palette.Rgb(0x9AA8C0));
        painter.Canvas.Fill(new Box(0, 1030, 1080, 18), new(SKColors.White, Palette.Rgb(0xD8E2F0)));
        PaintGround(
            painter,
            new(Palette.Rgb(0xA8E070), Palette.Rgb(0x6FBE4A)),
            new(Palette.Rgb(0xC4EE7A), Palette.Rgb(0x6CB840)),
            new(Palette.Rgb(0xF4DEB0), Palette.Rgb(0xDCB678)),
            Palette.Rgb(0x9A7040));
        PaintProps(painter, ("sunflower", 1010, 1180, 170), ("bush", 60, 1150, 150), ("mushroom", 900, 1420, 84), ("frog", 190, 1430, 90));
        // The rope spans the gap between the houses, from just right of the first wall, which ends
        // at 340, to just inside the second, which begins at 716. The cloths take up 378 to 688 of
        // it.
        painter.Canvas.Line(344, Rope + 1, 722, Rope - 9, 5, Palette.Rgb(0x6A5A50));
    }

    public override void DrawNear(Painter painter, double time)
    {
        for (var i = 0; i < Washing.Length; i++)
        {
            painter.Canvas.Save();
            painter.Canvas.Translate(378 + i * 84, Rope);
            // A skew moves a point sideways in proportion to its depth, so the edge on the rope
            // stays in place. Dividing by the length gives short and long cloths the same movement
            // at the hem, 9 times the swing. The offset by index keeps them out of step.
            painter.Canvas.Skew(9 * time.Swing(1.7, i * 0.8) / Washing[i].Length, 0);
            painter.Draw(Washing[i]);
            painter.Canvas.Restore();
        }
    }

    private static void PaintHouse(SKCanvas canvas, float x, float width, float eaves, Shade wall, Shade roof)
    {
        canvas.Fill(new Box(x, eaves, width, 420), wall);
        canvas.Fill([new(x - 40, eaves + 10), new(x + width / 2, eaves - 170), new(x + width + 40, eaves + 10)], roof, 6, roof.Bottom);
        for (var i = 0; i < 2; i++)
        {
            // The windows cover 18% to 42% and 58% to 82% of the wall, so the margins at both
            // sides are equal for any width.
            var window = new Box(x + width * (0.18f + 0.4f * i), eaves + 70, width * 0.24f, 110, 8);
            canvas.Fill(window.Inflate(7), SKColors.White);
            canvas.Fill(window, new(Palette.Rgb(0xA8DCFF), Palette.Rgb(0x6FB4EC)));
            canvas.Fill(new Box(window.X + window.Width / 2 - 3, window.Y, 6, window.Height), SKColors.White);
        }
    }

    /// <summary>Draws a piece of washing, which hangs down from the origin.</summary>
    private sealed record ClothLook(uint Colour, float Length) : Artwork
    {
        /// <summary>
        /// Leaves 6 around the cloth, because its outline reaches beyond the corner points.
        /// </summary>
        public override SKRect Measure(Assets assets) => new(-6, -7, 64, Length + 6);

        public override void Paint(Painter painter) =>
            painter.Canvas.Fill([new(0, 0), new(58, -1), new(56, Length), new(4, Length)], Palette.Rgb(Colour), 4, Palette.Ink.Fade(0.6f));
    }
}
