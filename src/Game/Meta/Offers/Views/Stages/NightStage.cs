/*
 * Shows one reward three times on a table under a lamp, with its amount at the left. Compose reads
 * nothing but the first reward, so the list must not be empty. GroundLook paints from back to
 * front: wall, window, light, lamp and table, and the things of Compose then lie over all of it.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>The stage of the pack of talent tokens: late at night, a lamp still burns over the books.</summary>
internal sealed class NightStage(IReadOnlyList<GoodsLook> goods) : OfferStage(goods)
{
    public override Tones Mood => Palette.Navy;

    protected override OfferStageLook Ground => new GroundLook();

    /// <summary>
    /// The large picture comes third to lie in front of the small ones, though it is the first to
    /// fly in. All three end at y 445, just below the table's edge at 440: 320 + 125 and 370 + 75.
    /// A new size needs a new y.
    /// </summary>
    protected override IEnumerable<SceneObject> Compose() =>
    [
        Come(Thing(Goods[0].Picture, 500, 370, 150), new(0, 200), 0.15f),
        Come(Thing(Goods[0].Picture, 780, 370, 150), new(0, 200), 0.25f),
        Come(Thing(Goods[0].Picture, 640, 320, 250, floats: true), new(0, 260), 0),
        Come(Amount(Goods[0].Amount, 230, 476, 110), new(-200, 0), 0.4f),
    ];

    private sealed record GroundLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0x2C3578), Palette.Rgb(0x1A1F4E)));
            PaintWindow(painter, new(116, 150, 250, 230, 12));
            canvas.Fill([new(590, 70), new(690, 70), new(900, 450), new(380, 450)], new(Palette.Rgb(0xFFF0A8).Fade(0.85f), Palette.Rgb(0xFFE07A).Fade(0.25f)));
            canvas.Fill([new(600, 0), new(680, 0), new(740, 78), new(540, 78)], Palette.Red.Face, 6, Palette.Ink);
            canvas.Oval(640, 80, 70, 14, Palette.Rgb(0xFFF6C0));
            // Painted after the beam of light, which runs down to y 450, so that the table cuts it
            // off at 440.
            canvas.Fill(new Box(0, 440, Width, Height - 440), new(Palette.Rgb(0xB9763C), Palette.Rgb(0x6E3F1C)));
            canvas.Fill(new Box(0, 440, Width, 10), SKColors.White.Fade(0.3f));
            canvas.Line(0, 438, Width, 438, 5, Palette.Ink);
        }

        private static void PaintWindow(Painter painter, Box window)
        {
            var canvas = painter.Canvas;
            canvas.Fill(window.Inflate(22), Palette.Ink);
            canvas.Fill(window.Inflate(16), new(Palette.Rgb(0xC98A4C), Palette.Rgb(0x8A5326)));
            canvas.Fill(window, new(Palette.Rgb(0x2E5AC8), Palette.Rgb(0x6FA4F0)));
            // The moon and the stars have fixed places on the stage and don't follow the window's
            // box. If the window moves, they must move too.
            canvas.Glow(300, 210, 70, Palette.Rgb(0xFFF6C0).Fade(0.7f), Palette.Rgb(0xFFF6C0).WithAlpha(0));
            canvas.Fill(Box.Circle(300, 210, 34), Palette.Rgb(0xFFF0B0));
            // A disc in a colour of the sky, shifted up and to the left, covers most of the moon
            // and leaves a crescent at its lower right.
            canvas.Fill(Box.Circle(284, 200, 30), Palette.Rgb(0x3E6CD2));
            foreach (var (x, y, size) in new[] { (160f, 190f, 26f), (210, 300, 20), (178, 340, 16), (330, 330, 24), (226, 190, 14) })
                painter.Picture("effects/star4", x, y, size);
            canvas.Line(window.CentreX, window.Y, window.CentreX, window.Bottom, 14, Palette.Rgb(0xA86A34));
            canvas.Line(window.X, window.CentreY, window.Right, window.CentreY, 14, Palette.Rgb(0xA86A34));
        }
    }
}
