/*
 * Paints from back to front: planks, warning stripes, then each prop on its own shadow, so a later
 * entry in Props covers an earlier one where they overlap.
 */
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>Draws the barricade in front of the squad, with planks, tyres and barrels.</summary>
public sealed record BarricadeLook : Look
{
    private static readonly (string Name, float X, float Y, float Size)[] Props =
        [("crate", 92, 112, 150), ("tyre", 214, 142, 104), ("barrel", 996, 106, 150), ("tyre", 874, 144, 104)];

    protected override (float Sides, float Below) Overhang => (20, 40);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        Plank(canvas, 250, 102, 380, 58, -3);
        Plank(canvas, 830, 102, 380, 58, 4);
        // Painted after the two tilted planks, because it covers their inner ends: they reach to
        // about 440 and from about 640, and this one spans 330 to 750.
        Plank(canvas, 540, 126, 420, 64, 0);
        StripesLook.Draw(canvas, new(390, 106, 300, 40));
        foreach (var (name, x, y, size) in Props)
        {
            canvas.Oval(x, y + size * 0.42f, size * 0.42f, size * 0.12f, Palette.Ink.Fade(0.27f));
            painter.Picture($"props/{name}", x, y, size);
        }
    }

    private static void Plank(SKCanvas canvas, float x, float y, float width, float height, float turn)
    {
        canvas.Save();
        // Moving to the centre before turning makes the plank turn about its own middle. In the
        // other order, the centre itself would swing around the canvas origin.
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        var plank = new Box(-width / 2, -height / 2, width, height, 9);
        canvas.Fill(plank, new(Palette.Rgb(0xE0AA70), Palette.Rgb(0xA97040)), 6, Palette.Ink);
        canvas.Fill(new Box(plank.X + 6, plank.Y + 5, width - 12, height * 0.24f, 6), SKColors.White.Fade(0.24f));
        canvas.Fill(Box.Circle(-width / 2 + 22, 0, 7), Palette.Rgb(0x5A3418));
        canvas.Fill(Box.Circle(width / 2 - 22, 0, 7), Palette.Rgb(0x5A3418));
        canvas.Restore();
    }
}
