/*
 * Presents a single reward, with its amount on a pill, above a cushion on the sand, while a crab
 * comes in from the left. Compose builds these three things and registers their flights, which the
 * base class starts once all of them are on the stage. The cushion belongs to GroundLook and not
 * to the scene, so it stays still and lies behind the reward.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>The stage of the premium status, with its crown on a cushion at the beach.</summary>
internal sealed class BeachStage(IReadOnlyList<GoodsLook> goods) : OfferStage(goods)
{
    public override Tones Mood => Palette.Purple;

    protected override OfferStageLook Ground => new GroundLook();

    /// <summary>
    /// Reads Goods[0] without a check, so the list must hold at least one reward. The crab takes 1
    /// second to arrive instead of the usual 0.4.
    /// </summary>
    protected override IEnumerable<SceneObject> Compose() =>
    [
        Come(Thing(Goods[0].Picture, 472, 270, 260, floats: true), new(0, 300), 0.1f),
        Come(Parts.Show(Rect.At(352, 440, 240, 74), new PillLook(Goods[0].Amount, Palette.Purple.Face)), new(0, -120), 0.4f),
        Come(Thing("props/crab", 170, 460, 110), new(-300, 0), 0.6f, 1),
    ];

    private sealed record GroundLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0x4FB4FF), Palette.Rgb(0xFFF0B8)));
            canvas.Glow(190, 130, 230, Palette.Rgb(0xFFF6C0), Palette.Rgb(0xFFE98A).Fade(0.6f), Palette.Rgb(0xFFE98A).WithAlpha(0));
            canvas.Rays(190, 130, 760, 16, SKColors.White.Fade(0.3f));
            canvas.Fill(new Box(0, 262, Width, 130), new(Palette.Rgb(0x2FA8E8), Palette.Rgb(0x6FE0F0)));
            canvas.Line(0, 262, Width, 262, 5, SKColors.White.Fade(0.6f));
            painter.Picture("props/ship", 210, 240, 130);
            canvas.Hill(-60, Width + 120, 390, 60, Height, new(Palette.Rgb(0xFFE9B0), Palette.Rgb(0xEDB768)));
            painter.Prop("palm", 800, 470, 400);
            painter.Prop("shell", 290, 520, 70);
            // The cushion below the crown.
            canvas.Oval(Width / 2, 420, 190, 26, Palette.Ink.Fade(0.25f));
            // Spans y 355 to 417. The reward, centred at 270 with a size of 260, ends at 400 and
            // so sinks into it; move both together.
            var cushion = Box.Centred(Width / 2, 386, 340, 62, 31);
            canvas.Fill(cushion, Palette.Red.Face, 6, Palette.Ink);
            canvas.Fill(new Box(cushion.X + 24, cushion.Y + 8, cushion.Width - 48, 16, 8), SKColors.White.Fade(0.3f));
        }
    }
}
