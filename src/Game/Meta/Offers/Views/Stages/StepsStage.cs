/*
 * Sets up to three rewards and a cup on four steps, with a boy in front who moves in a loop.
 * GroundLook paints the steps and Compose places the things on them, each with its own sums from
 * First, Rise and StepWidth, so a change to the stairs must be checked in both. The cup stands on
 * the fourth step even if there are fewer rewards.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>The stage of a pack whose rewards lie on the steps up to a cup. At their foot, a boy jumps for joy.</summary>
internal sealed class StepsStage(IReadOnlyList<GoodsLook> goods) : OfferStage(goods)
{
    private const float StepWidth = 200, First = 446, Rise = 46;

    public override Tones Mood => Palette.Yellow;

    protected override OfferStageLook Ground => new GroundLook();

    protected override IEnumerable<SceneObject> Compose()
    {
        var boy = Thing("towers/01-boy", 130, 422, 180);
        // Kept so that each round of the loop ends at the same place.
        var place = boy.Rect!.Position;
        yield return Move(boy, new Sequence().Wait(Entrance + 0.7f)
            .Then(boy.MoveTo(place + new Vector2(0, 80), 0.22f, Ease.Out)).Then(boy.MoveTo(place, 0.18f, Ease.In))
            .Then(boy.ScaleTo(new Vector2(1.08f, 0.92f), 0.07f)).Then(boy.ScaleTo(1, 0.2f, Ease.Back)).Wait(1.2f).Repeat());
        // The first reward has its centre at y 446 - 23 - 70 = 353 and, with a size of 130, ends
        // at 418, just above its step at 423. Each further one lies 46 higher.
        for (var i = 0; i < Math.Min(Goods.Count, 3); i++)
            yield return Come(
                Explained(Thing(Goods[i].Picture, 360 + i * StepWidth - (i > 0 ? 10 : 0), First - (i + 0.5f) * Rise - 70, 130), i),
                new(0, 200),
                0.1f + i * 0.1f);
        yield return Come(Thing("ui/trophy", 866, First - 3.5f * Rise - 66, 140, floats: true), new(0, 200), 0.45f);
    }

    private sealed record GroundLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0x4FA8F8), Palette.Rgb(0xD8F4FF)));
            canvas.Rays(Width * 0.9f, 130, 900, 20, SKColors.White.Fade(0.3f));
            painter.Cloud(240, 130, 190);
            painter.Cloud(560, 90, 150);
            for (var i = 0; i < 4; i++)
            {
                // Each box is as wide as the stage and runs out at the right. The next one covers
                // it from 182 further on, which leaves one tread to see.
                var step = new Box(270 + i * (StepWidth - 18), First - (i + 0.5f) * Rise, Width, Height);
                canvas.Fill(step, Palette.Yellow.Face, 6, Palette.Ink);
                canvas.Fill(step with { Height = 16 }, Palette.Yellow.Shine);
            }
            canvas.Fill(new Box(0, 506, Width, 60), new(Palette.Rgb(0x9BD84E), Palette.Rgb(0x5FA82C)));
            canvas.Line(0, 506, Width, 506, 5, Palette.Ink.Fade(0.5f));
        }
    }
}
