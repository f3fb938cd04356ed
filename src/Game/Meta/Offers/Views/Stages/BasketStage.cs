/*
 * Shows up to four rewards partly behind a woven basket. OnAwake in the base class adds Ground
 * first and then what Compose yields, so the order of yielding is the order of drawing. Compose
 * reads two tables by the index of the reward and ends with the basket, whose look paints itself
 * from the shadow up to the rim.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>The stage of a pack whose rewards drop into a basket, one after the other.</summary>
internal sealed class BasketStage(IReadOnlyList<GoodsLook> goods) : OfferStage(goods)
{
    /// <summary>
    /// Centre and size by the index of the reward. A reward after the fourth has no entry here or
    /// in BackToFront, so it doesn't appear.
    /// </summary>
    private static readonly (float X, float Y, float Size)[] Places = [(472, 210, 240), (300, 200, 190), (620, 190, 170), (706, 250, 150)];

    /// <summary>The order in which the rewards are drawn. The first reward is the largest, and lies in front.</summary>
    private static readonly int[] BackToFront = [1, 2, 3, 0];

    public override Tones Mood => Palette.Green;

    protected override OfferStageLook Ground => new BrightStageLook(Palette.Green);

    protected override IEnumerable<SceneObject> Compose()
    {
        foreach (var i in BackToFront.Where(i => i < Goods.Count))
            yield return Come(Explained(Thing(Goods[i].Picture, Places[i].X, Places[i].Y, Places[i].Size), i), new(0, 420), 0.1f + i * 0.14f);
        // Yielded last, so that it covers the feet of the rewards: the first one spans y 90 to
        // 330, and the basket begins at 270.
        yield return new("Basket", Rect.At(172, 270, 600, 250)) { new Visual(new BasketLook()) };
    }

    private sealed record BasketLook : Look
    {
        private static readonly SKColor Dark = Palette.Rgb(0x8A5226);

        protected override (float Sides, float Below) Overhang => (20, 30);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Oval(Width / 2, Height, Width * 0.44f, 22, Palette.Ink.Fade(0.3f));
            SKPoint[] corners = [new(30, 40), new(Width - 30, 40), new(Width - 90, Height), new(90, Height)];
            canvas.Fill(corners, new(Palette.Rgb(0xE3A862), Palette.Rgb(0xB0713A)), 7, Palette.Ink);
            // The clip keeps the weave inside the body. It has to end before the rim is drawn,
            // because the rim is wider than the body.
            canvas.Save();
            using (var builder = new SKPathBuilder())
            {
                builder.AddPoly(corners, true);
                using var body = builder.Detach();
                canvas.ClipPath(body, antialias: true);
            }
            // Odd rows start 36 further right, half the step of 72, so the pieces overlap like
            // bricks.
            for (var row = 0; row < 5; row++)
                for (var x = row % 2 * 36 - 10; x < Width; x += 72)
                {
                    canvas.Fill(new Box(x, 66 + row * 38, 60, 28, 14), Dark.Fade(0.45f));
                    canvas.Fill(new Box(x + 2, 64 + row * 38, 56, 22, 11), new(Palette.Rgb(0xF6CB8A), Palette.Rgb(0xD0924E)));
                }
            canvas.Restore();
            var rim = new Box(0, 14, Width, 50, 25);
            canvas.Fill(rim, new(Palette.Rgb(0xF2BE7A), Palette.Rgb(0xBB7C40)), 6, Palette.Ink);
            for (var x = 30f; x < Width - 40; x += 46) canvas.Line(x, 56, x + 20, 22, 6, Dark.Fade(0.5f));
        }
    }
}
