/*
 * Holds two drawings for the profile: a ring for the win rate and the background of a season's
 * card. Both paint in layers from back to front, so the order of the calls decides what stays
 * visible.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Profile;

/// <summary>Draws a share as a ring.</summary>
/// <param name="Share">The share from 0 to 1. Null if there is nothing to count yet.</param>
/// <param name="Text">The text inside the ring.</param>
internal sealed record RingLook(float? Share, string Text) : Look
{
    /// <summary>
    /// The arcs run along the edge of the field, so half of the widest stroke, 42 / 2 = 21, lies
    /// outside it. 24 covers that.
    /// </summary>
    protected override (float Sides, float Below) Overhang => (24, 24);

    public override void Paint(Painter painter)
    {
        var radius = Width / 2;
        var field = new SKRect(0, 0, Width, Height);
        Arc(0, 360, 42, Palette.Ink);
        Arc(0, 360, 32, Share is null ? Palette.Rgb(0xAFC0E6) : Palette.OtherSide);
        // Angles start at the right and grow clockwise, so -90 begins at the top. A share of 0.25
        // sweeps 90 degrees and ends at the right. Null and 0 get no green arc, but differ in the
        // colour of the full ring.
        if (Share is > 0 and var share)
        {
            Arc(-90, 360 * share, 42, Palette.Ink);
            Arc(-90, 360 * share, 32, Palette.Rgb(0x5FCB26));
        }
        painter.Write(Text, radius, radius + 21, Lettering.Value(58), TextAlign.Centre, Width - 64);

        void Arc(float from, float sweep, float width, SKColor colour)
        {
            using var paint = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, Color = colour,
            };
            painter.Canvas.DrawArc(field, from, sweep, false, paint);
        }
    }
}

/// <summary>Draws the background of a season's card, golden for the present season.</summary>
internal sealed record SeasonCardLook(bool IsNow) : Look
{
    protected override (float Sides, float Below) Overhang => (50, 50);

    public override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, 36));
        if (IsNow) canvas.Shadow(box, Palette.Rgb(0xFFC93A).Fade(0.9f), 24);
        canvas.Fill(box, IsNow ? new(Palette.Rgb(0xFFE98A), Palette.Rgb(0xFFA320)) : new(Palette.Rgb(0x6A86D8), Palette.Rgb(0x3A4E9C)), 6, Palette.Ink);
        // The clip keeps the rays and the title band inside the rounded corners. Restore ends it,
        // so the line along the edge is drawn unclipped.
        canvas.Save();
        canvas.Clip(box);
        canvas.Rays(Width / 2, IsNow ? 158 : 130, 340, 14, SKColors.White.Fade(IsNow ? 0.4f : 0.16f), 0.1f);
        canvas.Fill(new Box(0, 0, Width, 54), (IsNow ? Palette.Rgb(0xC26405) : Palette.Rgb(0x1F2858)).Fade(0.85f));
        canvas.Restore();
        canvas.Line(box, 4, new(SKColors.White.Fade(0.55f), SKColors.White.Fade(0.05f)), 140);
    }
}
