/*
 * Composes an attic scene for an offer: a chest in the middle, up to three rewards around it, and
 * a painted room behind them. Compose places the pictures, and GroundLook paints the room from
 * back to front, so the order of its calls decides what covers what. Both are built around x =
 * 472, the middle of the window, the light and the chest.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>The stage of the pack of lost treasures: light falls through a round window onto things that were forgotten in an attic.</summary>
internal sealed class AtticStage(IReadOnlyList<GoodsLook> goods) : OfferStage(goods)
{
    /// <summary>
    /// The centre line is x = 472, so the first thing stands on the left and the other two on the
    /// right.
    /// </summary>
    private static readonly (float X, float Y, float Size)[] Places = [(230, 420, 150), (700, 410, 140), (820, 450, 120)];

    public override Tones Mood => Palette.Purple;

    protected override OfferStageLook Ground => new GroundLook();

    /// <summary>
    /// Zip stops at the shorter list, so a fourth reward would get no picture. Each thing's offset
    /// points to the chest's x: 230 gives 242, and 700 gives -228. The last number grows from 0.25
    /// by 0.1 for each thing, after the chest's 0.
    /// </summary>
    protected override IEnumerable<SceneObject> Compose() =>
    [
        Come(Thing("chests/05-rating-legendary", 472, 350, 270), new(0, 300), 0),
        .. Goods.Zip(Places).Select((thing, i) => Come(
            Explained(Thing(thing.First.Picture, thing.Second.X, thing.Second.Y, thing.Second.Size), i), new(472 - thing.Second.X, 60), 0.25f + i * 0.1f)),
    ];

    private sealed record GroundLook : OfferStageLook
    {
        private static readonly Shade Beam = new(Palette.Rgb(0x7A4A2E), Palette.Rgb(0x4E2C1C));

        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0x4E2C6E), Palette.Rgb(0x33194E)));
            for (var x = 60f; x < Width; x += 118) canvas.Line(x, 0, x, Height, 6, Palette.Ink.Fade(0.35f));
            // The light widens from 144 units at the window to 576 near the floor and fades from
            // 0.75 to 0.1. It is painted before the window, which covers its upper end.
            canvas.Fill([new(400, 130), new(544, 130), new(760, 480), new(184, 480)], new(Palette.Rgb(0xFFF0A8).Fade(0.75f), Palette.Rgb(0xFFE07A).Fade(0.1f)));
            // Three circles on top of each other leave a dark outline of 7 units, a wooden ring of
            // 17 and glass with a radius of 60, which the two bars cross exactly.
            canvas.Fill(Box.Circle(472, 130, 84), Palette.Ink);
            canvas.Fill(Box.Circle(472, 130, 77), Beam);
            canvas.Fill(Box.Circle(472, 130, 60), new(Palette.Rgb(0xBFF0FF), Palette.Rgb(0xFFF3B8)));
            canvas.Line(472, 70, 472, 190, 10, Beam.Top);
            canvas.Line(412, 130, 532, 130, 10, Beam.Top);
            canvas.Fill([new(0, 300), new(0, 220), new(330, 0), new(430, 0)], Beam, 6, Palette.Ink);
            // Mirrors the beam on the left by measuring from Width.
            canvas.Fill([new(Width, 300), new(Width, 220), new(Width - 330, 0), new(Width - 430, 0)], Beam, 6, Palette.Ink);
            painter.Picture("props/web", 70, 120, 150, 0.7f);
            painter.Picture("props/web", Width - 74, 110, 150, 0.7f);
            // The floor starts at 470 and hides the last 10 units of the light.
            canvas.Fill(new Box(0, 470, Width, Height - 470), Beam);
            canvas.Line(0, 470, Width, 470, 6, Palette.Ink);
            // The gaps between the boards lean away from x = 472, which gives depth: the line at
            // 120 ends about 42 units further left, the one at 630 about 19 further right.
            for (var x = 120f; x < Width; x += 170) canvas.Line(x, 474, x + (x - 472) * 0.12f, Height, 5, Palette.Ink.Fade(0.4f));
            // Painted last, so that the shadow under the chest lies on the boards.
            canvas.Oval(472, 484, 170, 22, Palette.Ink.Fade(0.35f));
        }
    }
}
