/*
 * Presents a reward that is paid partly at once and partly day by day. Fill takes the first reward
 * of the first pack, works out the daily ones from it, and shows the amount at once, the daily
 * amount and the total. It then lets the cart roll into the tunnel and leaves the purchase to
 * ShowPack. MineLook paints the still scenery and CartLook the cart, which is an object of its own
 * so that it can move.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>The popup of a mine: a full cart at once, and a tenth of it on each of the following days.</summary>
public sealed class MiningEveryDayScreen : OfferScreen
{
    protected override void Fill()
    {
        var main = Offers.GetPacks(Offer)[0].Rewards[0];
        // Holds one item per day: its length is the number of days in the text, and its first item
        // stands for the daily amount, so it must not be empty. With 1,000 at once and five items
        // of 100, the total reads 1,500.
        var daily = ContextFactory.CalculateMiningReward(main);
        Present(Palette.Orange, new MineLook());
        var cart = new SceneObject("Cart", Rect.At(66, 128, 340, 290)) { new Visual(new CartLook(Rewards.LookOf(main).Picture)) };
        // The cart is a child of the tunnel, which clips it; its position counts from the tunnel's
        // corner, not the stage's.
        var tunnel = new SceneObject("Tunnel", Rect.At(40, 60, 470, 430)) { cart };
        tunnel.Clips = true;
        Stand.Add(
        [
            tunnel,
            Parts.Text(Rect.At(520, 176, 400, 120), Write(main.Count), Lettering.Loud(100, Palette.Gold)),
            Parts.Text(Rect.At(540, 306, 250, 80), $"+{Write(daily[0].Count)}", Lettering.Loud(66)),
            Parts.Picture(Rect.At(790, 300, 90, 90), "ui/tab-events"),
            Parts.Show(Rect.At(0, 478, StageWidth, 82), new NameBandLook(Palette.Orange)),
            Parts.Text(
                Rect.At(30, 490, 600, 60),
                Texts.GetLocalization("OFFER_EVERYDAY_TEXT_KEY").With(daily.Count),
                Lettering.Plain(32, SKColors.White),
                TextAlign.Left),
            Parts.Text(
                Rect.At(640, 488, 276, 60), $"= {Write(main.Count + daily.Sum(static item => item.Count))}", Lettering.Loud(48, Palette.Gold), TextAlign.Right),
        ]);
        var place = cart.Rect!.Position;
        // Moves the start from x 66 to -394. The cart is 340 wide, so it ends at -54, wholly
        // outside the clipped tunnel. The resting place was saved before this, as the drive needs
        // it as its goal.
        cart.Rect.Position = place - new Vector2(460, 0);
        // The short tilt by 3 degrees and the swing back follow the drive, so the cart seems to
        // jolt as it stops.
        cart.Play(new Sequence().Wait(0.3f).Then(cart.MoveTo(place, 0.8f, Ease.Out)).Then(cart.TurnTo(-3, 0.08f)).Then(cart.TurnTo(0, 0.25f, Ease.Back)));
        ShowPack();
    }

    /// <summary>
    /// Texts serves as the format provider, so the grouping of digits follows it; N0 writes no
    /// decimals.
    /// </summary>
    private string Write(int count) => count.ToString("N0", Texts);

    private sealed record MineLook : OfferStageLook
    {
        private static readonly Shade Wood = new(Palette.Rgb(0xB9773E), Palette.Rgb(0x7A4722));

        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0xA8744A), Palette.Rgb(0x6E4428)));
            foreach (var (x, y, size) in new[] { (620f, 120f, 90f), (860, 220, 120), (700, 420, 100), (560, 60, 60), (900, 60, 70) })
                canvas.Oval(x, y, size, size * 0.6f, Palette.Rgb(0x57331C).Fade(0.35f));
            canvas.Fill(new Box(66, 80, 420, 420), new(Palette.Rgb(0x2A1A3A), Palette.Rgb(0x5A3A2A)));
            canvas.Glow(280, 330, 220, Palette.Rgb(0xFFD27A).Fade(0.6f), Palette.Rgb(0xFFD27A).WithAlpha(0));
            canvas.Fill(new Box(0, 440, Width, 10), Palette.Ink);
            canvas.Fill(new Box(0, 450, Width, 12), new(Palette.Rgb(0xD5DDEC), Palette.Rgb(0x8994AD)));
            // The beams are painted last because they overlap the edges of the dark opening: it
            // spans x 66 to 486, and the posts cover 44 to 90 and 462 to 508.
            Beam(new(44, 70, 46, 400));
            Beam(new(462, 70, 46, 400));
            Beam(new(20, 44, 512, 54, 8));

            void Beam(Box beam)
            {
                canvas.Fill(beam, Wood, 6, Palette.Ink);
            }
        }
    }

    private sealed record CartLook(string Load) : Look
    {
        protected override (float Sides, float Below) Overhang => (10, 10);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            // The load comes before the body, whose front starts at y 104 and hides the lower part
            // of the heap.
            foreach (var (x, y) in new[] { (96f, 70f), (170, 50), (244, 70), (130, 96), (210, 96) }) painter.Picture(Load, x, y, 112);
            canvas.Fill([new(20, 104), new(320, 104), new(284, 236), new(56, 236)], Palette.Blue.Face, 7, Palette.Ink);
            canvas.Fill(new Box(10, 92, 320, 30, 15).Inflate(6), Palette.Ink);
            canvas.Fill(new Box(10, 92, 320, 30, 15), new(Palette.Blue.Shine, Palette.Blue.Full));
            // Each wheel is three discs from large to small. The lowest point is 244 + 38 = 282,
            // within the cart's height of 290.
            foreach (var x in new[] { 104f, 236 })
            {
                canvas.Fill(Box.Circle(x, 244, 38), Palette.Ink);
                canvas.Fill(Box.Circle(x, 244, 30), new(Palette.Rgb(0xC6CEDD), Palette.Rgb(0x626D85)));
                canvas.Fill(Box.Circle(x, 244, 10), Palette.Ink);
            }
        }
    }
}
