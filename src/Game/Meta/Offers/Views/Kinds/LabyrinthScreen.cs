/*
 * Hands out the packs of an offer one after another along a winding path. The offer's State has a
 * number for each step: 1 means taken, and the first 0 marks the step that is open now. Refresh
 * draws the path, the steps and the button from State, and Take buys a step and calls Refresh
 * again. A free step can be taken by a tap on it or by the button; one that costs a break goes
 * through the button alone, and a tap on it explains the reward.
 */
using Corvane.Data.Records.Offers;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>The popup of a labyrinth: a path through a garden with a reward on each step. Every second step costs a short break.</summary>
public sealed class LabyrinthScreen(RewardedBreaks breaks) : OfferScreen
{
    private const float Node = 200;

    /// <summary>The middles of the steps, in order: along the lower row to the right, and back along the upper one.</summary>
    private static readonly (float X, float Y)[] Places = [(170, 630), (472, 630), (774, 630), (774, 350), (472, 350), (170, 350)];

    private readonly SceneObject _steps = new("Steps", Rect.Fill());

    protected override float StageHeight => HighStage;

    /// <summary>
    /// Goes through the offer on each read, so this class keeps no copy that would have to be
    /// updated after a purchase.
    /// </summary>
    private int[] State => ((RewardsStateContext)Offer.Context!).RewardsState.State;

    protected override void Fill()
    {
        Present(Palette.Green, new GardenLook());
        Stand.Add(_steps);
        Refresh();
    }

    private void Refresh()
    {
        _steps.Clear();
        // The index is -1 when no 0 is left; then no step counts as open. For the state 1, 1, 0,
        // 0, 0, 0 it is 2, and the label below reads 3/6.
        var (packs, next) = (Offers.GetPacks(Offer), Array.IndexOf(State, 0));
        // There is one way fewer than there are steps, and a way lights up once the step at its
        // start is taken. Places has six entries, so an offer can have at most six packs, and
        // State needs an entry for each.
        for (var i = 0; i < packs.Count - 1; i++) _steps.Add(Way(Places[i], Places[i + 1], State[i] == 1));
        foreach (var (i, pack) in packs.Index())
        {
            var reward = pack.Rewards[0];
            var look = Rewards.LookOf(reward);
            var step = new SceneObject($"Step {i + 1}", Rect.At(Places[i].X - Node / 2, Places[i].Y - Node / 2, Node, Node))
            {
                new PointerArea(() =>
                {
                    if (i == next && !pack.NeedsBreak) Forget(Take(i, needsBreak: false));
                    else Explain(reward);
                }),
                new Visual(new StepLook(look.Picture, look.Amount, State[i] == 1, i == next) { Price = pack.NeedsBreak ? breaks.Sign : null }),
            };
            _steps.Add(step);
            if (i == next) step.Play(step.ScaleTo(1.07f, 0.7f, Ease.InOutSine).Repeat(returning: true));
        }
        // Has to come before packs[next], which would throw for -1.
        if (next < 0) return;
        _steps.Add(Parts.Text(Rect.At(322, 120, 300, 100), $"{next + 1}/{packs.Count}", Lettering.Loud(84)));
        var needsBreak = packs[next].NeedsBreak;
        ShowAction(new(Text("BUTTON_FREE").ToUpper(Texts)) { Picture = needsBreak ? breaks.Sign : null }, () => Forget(Take(next, needsBreak)));
    }

    /// <summary>
    /// Runs the break, the purchase, the redraw and the receipt in this order. A break that isn't
    /// completed ends the method before anything is bought.
    /// </summary>
    private async Task Take(int step, bool needsBreak)
    {
        // A free step skips the break service altogether, because && doesn't evaluate its right
        // side then.
        if (needsBreak && !await breaks.Take(AdPlacement.Offer)) return;
        // Buy refuses a step that was taken already. The reward is paid even if the popup was closed during the break.
        var receipt = Purchases.Buy(Offers.GetDeals(Offer)[step]);
        // IsAlive is checked after the awaited break, since the popup can be gone by now and must
        // not be redrawn.
        if (!receipt.IsDone || !IsAlive) return;
        // Redraws before the receipt is awaited, so the path is up to date while the receipt is on
        // show.
        Refresh();
        await Checkout.Show(receipt);
        if (State.All(static state => state == 1)) Close(ClosingResult.Buy);
    }

    private static SceneObject Way((float X, float Y) from, (float X, float Y) to, bool isOpen)
    {
        // Taking the smaller coordinates makes the direction irrelevant, which the upper row needs
        // as it runs to the left. From (774, 350) to (472, 350) the bar starts at (458, 336) and
        // measures 330 by 28, reaching 14 past both middles.
        var (x, y) = (Math.Min(from.X, to.X), Math.Min(from.Y, to.Y));
        return Parts.Show(
            Rect.At(x - 14, y - 14, Math.Abs(from.X - to.X) + 28, Math.Abs(from.Y - to.Y) + 28),
            new PanelLook(isOpen ? Palette.Yellow.Face : Palette.DarkPanel) { Radius = 14, HasShadow = false });
    }

    private sealed record StepLook(string Picture, string Amount, bool IsTaken, bool IsOpen) : Look, IText
    {
        /// <summary>The picture of a short break, if the step costs one.</summary>
        public string? Price { get; init; }

        string IText.Text => Amount;

        protected override (float Sides, float Below) Overhang => (34, 40);

        public override void Paint(Painter painter)
        {
            // Taken is tested first, so a taken step is green whatever IsOpen says; the open one
            // is yellow and the locked ones are navy.
            var (canvas, tones) = (painter.Canvas, IsTaken ? Palette.Green : IsOpen ? Palette.Yellow : Palette.Navy);
            var box = new Box(0, 0, Width, Height, 40);
            if (IsOpen) canvas.Shadow(box.Inflate(10), Palette.Rgb(0xFFF3A0), 12);
            canvas.Fill(box, new(tones.Shine, tones.Full), 7, Palette.Ink);
            canvas.Fill(box.Inflate(-8), tones.Face);
            painter.Picture(Picture, Width / 2, Height * 0.43f, Height * 0.66f, IsTaken ? 0.45f : 1);
            if (!IsTaken) painter.Write(Amount, Width / 2, Height * 0.92f, Lettering.Loud(44), TextAlign.Centre, Width - 20);
            if (IsTaken) painter.Picture("ui/check", Width - 34, Height - 34, 86);
            else if (!IsOpen) painter.Picture("ui/lock", Width - 16, 18, 74);
            // The sign of the break also shows on locked steps, so the player sees the cost ahead.
            // It sits at the left because the lock takes the right corner.
            if (!IsTaken && Price is not null) painter.Picture(Price, 16, 18, 66);
        }
    }

    private sealed record GardenLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, Palette.Green.Face);
            canvas.Rays(Width / 2, 420, 760, 18, SKColors.White.Fade(0.26f));
            canvas.Glow(Width / 2, 460, 420, SKColors.White.Fade(0.45f), SKColors.White.WithAlpha(0));
            foreach (var (prop, x, y, size) in new[]
            {
                ("bush", 60f, 250f, 120f),
                ("sunflower", 320, 500, 90),
                ("mushroom", 620, 510, 80),
                ("bush", 880, 800, 130),
                ("sunflower", 50, 800, 110),
                ("frog", 330, 800, 80),
            })
                painter.Prop(prop, x, y, size);
        }
    }
}
