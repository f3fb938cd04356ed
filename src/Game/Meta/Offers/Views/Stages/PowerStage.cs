/*
 * Shows the first reward three times on sockets, with lightning between them. Compose puts the
 * sparks after the pictures and before the amount, so they cross the pictures but stay behind the
 * text. The pictures and the amount fly in once, while Sparks holds no state and decides from the
 * clock at each draw whether a bolt is seen. The list needs at least one reward.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>The stage of accumulators: sparks jump between three of them.</summary>
internal sealed class PowerStage(IReadOnlyList<GoodsLook> goods) : OfferStage(goods)
{
    public override Tones Mood => Palette.Navy;

    protected override OfferStageLook Ground => new GroundLook();

    protected override IEnumerable<SceneObject> Compose() =>
    [
        Come(Thing(Goods[0].Picture, 220, 270, 210), new(0, 200), 0.1f),
        Come(Thing(Goods[0].Picture, 724, 270, 210), new(0, 200), 0.2f),
        Come(Thing(Goods[0].Picture, 472, 230, 300, floats: true), new(0, 200), 0),
        new("Sparks", Rect.Fill()) { new Sparks() },
        Come(Amount(Goods[0].Amount, 472, 462, 120), new(0, -120), 0.4f),
    ];

    private sealed class Sparks : Behaviour, IDraw
    {
        public void Draw(Painter painter)
        {
            var time = Stage.Clock.RealTime;
            // The sparks pause now and then.
            if (time % 1.1 < 0.5) Lightning.Draw(painter, 270, 200, 420, 130, time, 0.7f);
            // Each bolt shows for half a second, but the periods of 1.1 and 1.3 differ, so the
            // rhythm keeps shifting. At time 0 only the left one shows, since 0.6 is not below
            // 0.5; the right one follows from 0.7 to 1.2.
            if ((time + 0.6) % 1.3 < 0.5) Lightning.Draw(painter, 530, 130, 680, 200, time, 0.7f);
        }
    }

    private sealed record GroundLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0x3658D8), Palette.Rgb(0x16227A)));
            canvas.Rays(Width / 2, 240, 700, 18, Palette.Rgb(0x9FD0FF).Fade(0.4f));
            canvas.Glow(Width / 2, 240, 340, Palette.Rgb(0x8FE8FF).Fade(0.8f), Palette.Rgb(0x8FE8FF).WithAlpha(0));
            // The sockets share the x of the pictures in Compose. The middle one lies 10 lower,
            // under the larger picture.
            foreach (var x in new[] { 220f, Width / 2, 724 }) PaintSocket(canvas, x, x == Width / 2 ? 400 : 390);
        }

        private static void PaintSocket(SKCanvas canvas, float x, float y)
        {
            // The same box, 6 larger and painted first, leaves a dark outline around the socket.
            canvas.Fill(Box.Centred(x, y + 20, 232, 76, 38).Inflate(6), Palette.Ink);
            canvas.Fill(Box.Centred(x, y + 20, 232, 76, 38), new(Palette.Rgb(0x2E7CF0), Palette.Rgb(0x173A9E)));
            canvas.Oval(x, y, 116, 30, new(Palette.Rgb(0x7FD8FF), Palette.Rgb(0x3C8CF0)));
            canvas.Oval(x, y, 84, 19, Palette.Rgb(0x1A3C9C));
        }
    }
}
