/*
 * Shows a sleeping television with its cable pulled out. Compose doesn't read the rewards, so this
 * stage also works with an empty list. The television breathes through an endless tween given to
 * Move, while the snore flies in through Come. The floor, the cable and the plug belong to
 * GroundLook and stay still behind them.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>The stage of the offer that removes the short breaks: an unplugged television, which sleeps.</summary>
internal sealed class SleepStage(IReadOnlyList<GoodsLook> goods) : OfferStage(goods)
{
    public override Tones Mood => Palette.Green;

    protected override OfferStageLook Ground => new GroundLook();

    protected override IEnumerable<SceneObject> Compose()
    {
        var television = new SceneObject("Television", Rect.At(292, 130, 360, 330)) { new Visual(new TelevisionLook()) };
        // Grows a little more in height than in width and back again, 1.4 seconds each way. It
        // starts as soon as the stage is built, without waiting for Entrance.
        Move(television, television.ScaleTo(new System.Numerics.Vector2(1.02f, 1.04f), 1.4f, Ease.InOutSine).Repeat(returning: true));
        var snore = Thing("effects/zzz", 716, 214, 130, floats: true);
        return [television, Come(snore, new(-90, -60), 0.3f, 0.8f)];
    }

    private sealed record TelevisionLook : Look
    {
        /// <summary>
        /// The feet need room below: their lines end at y 320 and are 34 thick, so they reach past
        /// the bottom edge at 330.
        /// </summary>
        protected override (float Sides, float Below) Overhang => (20, 20);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            // The side mirrors an antenna and a foot about the middle. Each is drawn twice, first
            // thick in ink and then thinner in colour, which leaves an outline. They come before
            // the body, so that it hides their inner ends.
            foreach (var side in new[] { -1, 1 })
            {
                canvas.Line(Width / 2, 70, Width / 2 + side * 62, 8, 22, Palette.Ink);
                canvas.Line(Width / 2, 70, Width / 2 + side * 62, 8, 10, Palette.Rgb(0xA9B4CC));
                canvas.Line(Width / 2 + side * 90, 290, Width / 2 + side * 116, 320, 34, Palette.Ink);
                canvas.Line(Width / 2 + side * 90, 290, Width / 2 + side * 116, 320, 20, Palette.Rgb(0x7A869F));
            }
            var body = new Box(10, 56, Width - 20, 240, 44);
            canvas.Fill(body, new(Palette.Rgb(0xD5DDEC), Palette.Rgb(0x8994AD)), 7, Palette.Ink);
            // Its middle is at x 149, from 38 + 222 / 2. The eyes at 104 and 194 and the mouth are
            // placed around that, so they have to move with the screen.
            var screen = new Box(38, 84, 222, 184, 34);
            canvas.Fill(screen, new(Palette.Rgb(0x2B3568), Palette.Rgb(0x141A3C)), 6, Palette.Ink);
            foreach (var x in new[] { 104f, 194 }) PaintLid(canvas, x, 168);
            canvas.Fill(Box.Centred(149, 216, 34, 10, 5), SKColors.White);
            canvas.Fill(Box.Circle(304, 124, 22), Palette.Ink);
            canvas.Fill(Box.Circle(304, 124, 16), Palette.Red.Face);
            for (var y = 176; y < 260; y += 24) canvas.Fill(new Box(282, y, 44, 10, 5), Palette.Ink.Fade(0.6f));
        }

        private static void PaintLid(SKCanvas canvas, float x, float y)
        {
            canvas.Save();
            // SKRect takes left, top, right and bottom. The clip starts at the centre of the oval,
            // so just the lower half of its line remains, as a closed eye.
            canvas.ClipRect(new(x - 40, y, x + 40, y + 40));
            canvas.OvalLine(x, y, 26, 20, 10, SKColors.White);
            canvas.Restore();
        }
    }

    private sealed record GroundLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0x4FE0C8), Palette.Rgb(0x179C8C)));
            canvas.Rays(Width / 2, 280, 700, 18, SKColors.White.Fade(0.28f));
            canvas.Glow(Width / 2, 280, 330, SKColors.White.Fade(0.55f), SKColors.White.WithAlpha(0));
            canvas.Fill(new Box(0, 430, Width, Height - 430), new(Palette.Rgb(0x14786C), Palette.Rgb(0x0D574F)));
            canvas.Line(0, 430, Width, 430, 6, Palette.Ink.Fade(0.35f));
            // The unplugged cable lies beside the television.
            using var path = new SKPathBuilder();
            path.MoveTo(640, 440);
            path.CubicTo(720, 510, 740, 390, 800, 456);
            // The builder, the path and the paint hold native memory, so each is disposed when the
            // method ends.
            using var cable = path.Detach();
            using var ink = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 18, StrokeCap = SKStrokeCap.Round, Color = Palette.Ink,
            };
            canvas.DrawPath(cable, ink);
            // The pins start inside the plug, whose outline ends at x 855. The plug is painted
            // after them and after the cable, and so covers their ends.
            canvas.Line(842, 448, 874, 442, 10, Palette.Rgb(0xC6CEDD));
            canvas.Line(846, 468, 878, 464, 10, Palette.Rgb(0xC6CEDD));
            canvas.Fill(Box.Centred(818, 458, 62, 50, 14).Inflate(6), Palette.Ink);
            canvas.Fill(Box.Centred(818, 458, 62, 50, 14), new(SKColors.White, Palette.Rgb(0xC6CEDD)));
        }
    }
}
