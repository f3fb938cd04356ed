/*
 * Paints the wheel's frame, a strip across the screen and the marker around the won prize, all
 * from the look's own width and height. The first two alternate lit and unlit bulbs by comparing
 * each bulb's index, modulo 2, with a phase. The frame takes its phase from Lit, so switching
 * between 0 and 1 makes the lights swap, while the strip's two rows have fixed, opposite phases.
 * Later fills cover earlier ones, so the order of the calls matters.
 */
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Luck.Views;

/// <summary>Draws the frame of the wheel, with light bulbs around it.</summary>
/// <param name="Lit">Which half of the bulbs is on: 0 or 1.</param>
internal sealed record WheelLook(int Lit) : Look
{
    private const float BulbRadius = 12, Step = 54, Inset = 26, CornerRadius = 34;

    /// <summary>
    /// The shadow, the outline and the glow of the bulbs reach beyond the box.
    /// </summary>
    protected override (float Sides, float Below) Overhang => (40, 60);

    public override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, 56));
        canvas.Shadow(box.Lower(16), Palette.Ink.Fade(0.5f), 16);
        canvas.Fill(box, new(Palette.Rgb(0xFF8A5C), Palette.Rgb(0xB8263E)), 7, Palette.Ink);
        canvas.Line(box, 5, new(SKColors.White.Fade(0.6f), SKColors.White.WithAlpha(0)), 120);
        // The bulbs follow a rounded path inside the frame. Measuring its length spaces them
        // evenly through the corners, too.
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(new SKRoundRect(new SKRect(Inset, Inset, Width - Inset, Height - Inset), CornerRadius));
        using var path = builder.Detach();
        using var way = new SKPathMeasure(path);
        // Rounded down to an even number, so that the last bulb differs from the first where the
        // path closes. A length of 2000 gives 37 steps and thus 36 bulbs.
        var count = (int)(way.Length / Step) / 2 * 2;
        for (var i = 0; i < count; i++)
        {
            // Dividing the real length by the count spreads the rounding over all gaps, which
            // makes them slightly wider than Step. A bulb without a position is skipped.
            if (!way.GetPosition(way.Length * i / count, out var place)) continue;
            var isLit = i % 2 == Lit;
            // The glow comes first, so that the bulb and its dark rim stay sharp on top of it.
            if (isLit) canvas.Glow(place.X, place.Y, BulbRadius * 2.6f, Palette.Rgb(0xFFE27A).Fade(0.8f));
            canvas.Fill(Box.Circle(place.X, place.Y, BulbRadius + 3), Palette.Ink);
            canvas.Fill(
                Box.Circle(place.X, place.Y, BulbRadius),
                isLit ? new(Palette.Rgb(0xFFFFE8), Palette.Rgb(0xFFD23A)) : new(Palette.Rgb(0xC98A3A), Palette.Rgb(0x8A4A1C)));
        }
        // Painted last, this inner field covers any glow that spills inwards.
        canvas.Fill(new Box(52, 52, Width - 104, Height - 104, 34), new(Palette.Rgb(0x7A1C48), Palette.Rgb(0x4A1038)));
    }
}

/// <summary>Draws a strip over the whole width of the screen, between two rows of light bulbs.</summary>
internal sealed record WheelStripLook : Look
{
    private const float Band = 74, Step = 52, BulbRadius = 16;

    protected override (float Sides, float Below) Overhang => (0, 20);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        // The dark ground remains visible as an edge of 6 above the upper band and below the lower
        // one.
        canvas.Fill(new Box(0, 0, Width, Height), Palette.Ink);
        canvas.Fill(new Box(0, Band, Width, Height - 2 * Band), new(Palette.Rgb(0x141A3C), Palette.Rgb(0x2F417F)));
        // The phases 0 and 1 are opposite, so a lit bulb above faces an unlit one below.
        PaintBand(canvas, 6, new(Palette.Rgb(0xFFA46A), Palette.Rgb(0xFF7A4A)), 0);
        PaintBand(canvas, Height - Band, new(Palette.Rgb(0xE8404A), Palette.Rgb(0xB8263E)), 1);
    }

    private void PaintBand(SKCanvas canvas, float y, Shade colour, int lit)
    {
        canvas.Fill(new Box(0, y, Width, Band - 6), colour);
        // The condition tests the left end of the step, not the bulb's centre. At a width of 1080,
        // the last index is 20, with its centre at 1060.
        for (var i = 0; i * Step < Width; i++)
        {
            // The band is painted 68 high, so its middle lies 34 below y.
            var (x, middle, isLit) = (20 + i * Step, y + (Band - 6) / 2, i % 2 == lit);
            if (isLit) canvas.Glow(x, middle, BulbRadius * 2.2f, Palette.Rgb(0xFFE27A).Fade(0.8f));
            canvas.Fill(Box.Circle(x, middle, BulbRadius + 3), Palette.Ink);
            canvas.Fill(
                Box.Circle(x, middle, BulbRadius),
                isLit ? new(Palette.Rgb(0xFFFFE8), Palette.Rgb(0xFFD23A)) : new(Palette.Rgb(0xC98A3A), Palette.Rgb(0x8A4A1C)));
        }
    }
}

/// <summary>Draws the golden frame around the prize that is won, with a pointer above and below.</summary>
internal sealed record WheelHandsLook : Look
{
    /// <summary>
    /// Leaves room for the bases of the pointers, which lie 32 outside the frame, and for their
    /// outline.
    /// </summary>
    protected override (float Sides, float Below) Overhang => (44, 44);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        Shade gold = new(Palette.Rgb(0xFFF3A0), Palette.Rgb(0xFFA812));
        canvas.Line(new Box(0, 0, Width, Height, 30), 9, gold);
        // The sign of way turns the triangle round. Above, the base is at -32 and the tip at 22.
        // Below, they are at Height + 32 and Height - 22, so both tips point inwards over the
        // prize.
        foreach (var (y, way) in new[] { (-10f, 1), (Height + 10, -1) })
            canvas.Fill([new(Width / 2 - 34, y - way * 22), new(Width / 2 + 34, y - way * 22), new(Width / 2, y + way * 32)], gold, 7, Palette.Ink);
    }
}
