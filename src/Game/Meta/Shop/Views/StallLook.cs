/*
 * Paints the parts of the stall from simple shapes, from back to front, so the order of the calls
 * decides what covers what. The cupboard and the awning borrow their wood from PlankLook.
 * TraderSection places its tiles between the cupboard and the awning.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Shop.Views;

/// <summary>Draws the trader's stall: a wooden cupboard with two shelves.</summary>
public sealed record StallLook : Look
{
    private static readonly Shade Wood = new(Palette.Rgb(0x7A4A2A), Palette.Rgb(0x4E2C18));

    protected override (float Sides, float Below) Overhang => (42, 56);

    public override void Paint(Painter painter)
    {
        painter.Draw(new PanelLook(Wood) { Width = Width, Height = Height, Radius = 30 });
        painter.Canvas.Fill(new Box(0, 0, Width, 92), Palette.Ink.Fade(0.3f));
        for (var shelf = 0; shelf < 2; shelf++)
        {
            // The planks are at 372 and 698. The step of 326 must equal Cell in TraderSection, or
            // the lower tiles no longer stand on their plank.
            var y = 372 + shelf * 326;
            painter.Canvas.Fill(new Box(6, y, Width - 12, 22), PlankLook.Plank);
            painter.Canvas.Fill(new Box(6, y + 20, Width - 12, 5), Palette.Ink.Fade(0.55f));
        }
    }
}

/// <summary>Draws a shelf made of one plank.</summary>
public sealed record PlankLook : Look
{
    private const float LightRadius = 170;

    internal static readonly Shade Plank = new(Palette.Rgb(0xE5B176), Palette.Rgb(0xA36A38));

    /// <summary>The number of lights above the plank, one behind each item, in the colours of the rarities.</summary>
    public int Lights { get; init; }

    /// <summary>
    /// The glows can reach far beyond the plank, so the overhang has to grow with them.
    /// </summary>
    protected override (float Sides, float Below) Overhang => Lights > 0 ? (2 * LightRadius, LightRadius) : (1, 1);

    public override void Paint(Painter painter)
    {
        for (var i = 0; i < Lights; i++)
        {
            // Rarities follow the index, and lights beyond the last rarity repeat Legendary.
            var light = Palette.Of((ERarityType)Math.Min(i, (int)ERarityType.Legendary)).Light;
            // Each light is in the middle of its equal share: three lights over a width of 900 are
            // at 150, 450 and 750.
            painter.Canvas.Glow(Width * (i + 0.5f) / Lights, -86, LightRadius, light.Fade(0.75f), light.WithAlpha(0));
        }
        painter.Canvas.Fill(new Box(0, 0, Width, Height, 14), Palette.Ink);
        painter.Canvas.Fill(new Box(6, 5, Width - 12, Height - 12, 9), Plank);
        painter.Canvas.Fill(new Box(16, 8, Width - 32, 6, 3), SKColors.White.Fade(0.3f));
    }
}

/// <summary>Draws the striped awning over the stall.</summary>
public sealed record AwningLook : Look
{
    private const int Stripes = 12;

    private static readonly (Shade Cloth, SKColor Hem) Red = (new(Palette.Rgb(0xFF8A5C), Palette.Rgb(0xEB4A34)), Palette.Rgb(0xD8362A));
    private static readonly (Shade Cloth, SKColor Hem) White = (new(SKColors.White, Palette.Rgb(0xF6E4BC)), Palette.Rgb(0xE9CF9A));

    protected override (float Sides, float Below) Overhang => (40, 70);

    public override void Paint(Painter painter)
    {
        var (canvas, stripe) = (painter.Canvas, Width / Stripes);
        // The straight cloth ends here and the round hem begins. At 1032 by 78, a stripe is 86
        // wide and this is 35.
        var end = Height - stripe / 2;
        canvas.Shadow(new Box(0, 20, Width, Height, 20), Palette.Ink.Fade(0.5f), 12);
        // All inked outlines come first, so that the cloth drawn afterwards covers the ink between
        // neighbouring stripes and leaves it around the awning.
        for (var i = 0; i < Stripes; i++)
        {
            using var outline = Hem(i * stripe, 0);
            canvas.Fill(outline, White.Cloth, 6, Palette.Ink);
        }
        for (var i = 0; i < Stripes; i++)
        {
            var (cloth, hem) = i % 2 == 0 ? Red : White;
            canvas.Fill(new Box(i * stripe, 0, stripe, end), cloth);
            using var lower = Hem(i * stripe, end);
            canvas.Fill(lower, hem);
            if (i > 0) canvas.Line(i * stripe, 4, i * stripe, end, 4, Palette.Ink.Fade(0.55f));
        }
        canvas.Fill(new Box(-12, -8, Width + 24, 22, 11), Palette.Ink);
        canvas.Fill(new Box(-7, -3, Width + 14, 12, 6), PlankLook.Plank);

        // Returns the outline of a stripe, from the given height down to its round end.
        SKPath Hem(float x, float from)
        {
            using var path = new SKPathBuilder();
            path.MoveTo(x, from);
            path.LineTo(x + stripe, from);
            path.LineTo(x + stripe, end);
            // A curve like this covers only three quarters of the way to its control points, so
            // they lie below Height. With stripe 86 and Height 78 they are at about 92.6, and the
            // lowest point is at about 78.2.
            path.CubicTo(x + stripe, Height + stripe * 0.17f, x, Height + stripe * 0.17f, x, end);
            path.Close();
            // The path outlives its builder and belongs to the caller, who disposes of it.
            return path.Detach();
        }
    }
}
