/*
 * Paints a glow, a golden panel with rays and a tilted gift, in that order, so that each covers
 * the one before.
 */
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Activities.Looks;

/// <summary>Draws the golden band on the events tab that tells of rewards in the mail.</summary>
internal sealed record WaitingRewardsLook : Look
{
    protected override (float Sides, float Below) Overhang => (44, 60);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Shadow(new Box(-6, -6, Width + 12, Height + 12, 42), Palette.Rgb(0xFFE27A).Fade(0.6f), 18);
        painter.Draw(new PanelLook(new(Palette.Rgb(0xFFF0A0), Palette.Rgb(0xFFB52E))) { Width = Width, Height = Height });
        canvas.Save();
        canvas.Clip(new Box(0, 0, Width, Height, 36));
        canvas.Rays(92, Height / 2, 420, 14, SKColors.White.Fade(0.45f));
        // Ends the clip, which should hold only the rays, so the gift may stand out over the band.
        // The origin moves last because everything before is placed from the band's corner.
        canvas.Restore();
        canvas.Translate(94, Height / 2 - 10);
        canvas.RotateDegrees(-8);
        painter.PictureShadow("ui/gift", 0, 0, 158);
        painter.Picture("ui/gift", 0, 0, 158);
    }
}
