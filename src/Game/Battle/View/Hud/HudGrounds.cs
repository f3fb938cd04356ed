/*
 * Paints the grounds of both bars as layers from back to front, where each later fill leaves a
 * strip of the earlier ones visible.
 */
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Battle.View.Hud;

/// <summary>The background of the other side's bar at the top of the screen.</summary>
internal sealed record OpponentGroundLook(bool IsPartner) : Look
{
    /// <summary>
    /// Holds because the first fill in Paint covers the whole box, and has to change if that fill
    /// goes.
    /// </summary>
    public override bool IsOpaque => true;

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(new Box(0, 0, Width, Height), Palette.Ink);
        // Leaves 8 of ink at the bottom. At a height of 150, the ground ends at 142 and the
        // coloured line fills 136 to 142.
        canvas.Fill(
            new Box(0, 0, Width, Height - 8),
            IsPartner ? new(Palette.Rgb(0x2C7A5C), Palette.Rgb(0x1B4550)) : new(Palette.Rgb(0x7A2440), Palette.Rgb(0x4A1A3C)));
        canvas.Fill(new Box(0, Height - 14, Width, 6), (IsPartner ? Palette.PartnerSide : Palette.OtherSide).Fade(0.9f));
    }
}

/// <summary>The background of the player's controls at the bottom of the screen.</summary>
internal sealed record PlayerGroundLook : Look
{
    public override bool IsOpaque => true;

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(new Box(0, 0, Width, Height), Palette.Hud);
        canvas.Fill(new Box(0, 0, Width, 22), Palette.Ink);
        // Leaves 4 of the ink visible above and below the stripes.
        StripesLook.Draw(canvas, new(0, 4, Width, 14));
        canvas.Fill(new Box(0, 22, Width, 5), Palette.Rgb(0x8FCBFF).Fade(0.7f));
        canvas.Fill(new Box(0, 27, Width, 40), new(SKColors.White.Fade(0.08f), SKColors.White.WithAlpha(0)));
    }
}
