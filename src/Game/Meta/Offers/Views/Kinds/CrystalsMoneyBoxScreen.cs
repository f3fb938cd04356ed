/*
 * Shows how full a money box is, and sells its content. Fill reads the box's state from the
 * offer's context and derives everything from two numbers, the count inside and the size of the
 * box: the texts, the bar, the pieces in the jar and the behaviour of the button. Jar then
 * animates by itself, raising the count of its JarLook step by step, and JarLook paints the pieces
 * for that count.
 */
using Corvane.Data.Records.Offers;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>The popup of a money box: a jar that fills with each victory until the player takes what is in it.</summary>
public sealed class CrystalsMoneyBoxScreen : OfferScreen
{
    /// <summary>
    /// The high stage reaches from 22 to 842, just above the prices at 866, and so takes the room
    /// of the reward tiles.
    /// </summary>
    protected override float StageHeight => HighStage;

    protected override void Fill()
    {
        // The cast throws for an offer with another type of context, so this screen must be opened
        // for money boxes only.
        var state = ((CrystalMoneyBoxContext)Offer.Context!).DynamicRewardsState;
        var (inside, most) = (state.CurrentItem.Count, OffersService.GetBoxSize(state));
        // The text for taking the content is used twice below, on the price button and in the
        // question, so both name the same amount.
        var (once, growth, take) = (
            Texts.GetLocalization("BOX_ONCE", "Offers"),
            Texts.GetLocalization(inside < most ? "BOX_GROWS" : "BOX_FULL", "Offers").With(OffersService.GetBoxStep(state)),
            Texts.GetLocalization("BOX_TAKE", "Offers").With(inside));
        Present(Palette.Pink, new BrightStageLook(Palette.Pink));
        Stand.Add(
        [
            new("Jar", Rect.At(272, 110, 400, 470))
            {
                // The share is rounded up to whole pieces, so even a single crystal shows one. Of
                // 30 pieces, 100 out of 500 gives 6, and 101 gives 7.
                new PointerArea(Explain),
                new Jar((int)MathF.Ceiling(Jar.Most * inside / (float)most), Rewards.LookOf(state.CurrentItem).Picture),
            },
            new("Filled", Rect.At(140, 632, StageWidth - 280, 62)) { new Bar(Palette.Green) { Value = inside / (float)most, Text = $"{inside}/{most}" } },
            Parts.Text(Rect.At(60, 700, StageWidth - 120, 56), once, Lettering.Loud(46, Palette.YellowText)),
            Parts.Text(Rect.At(60, 754, StageWidth - 120, 50), growth, Lettering.Loud(38)),
            new("Info", Rect.At(StageWidth - 120, 622, 92, 84)) { new Button(ButtonLook.Info, Explain) },
        ]);
        if (OffersService.GetBoxPercent(state) is { } percent) ShowStar(Texts.Percent(percent));
        // Before the jar is full, its button isn't green and asks first, so that nobody empties the jar by mistake.
        ShowPrices(
            [Offers.GetDeals(Offer)[0]],
            loudest: inside < most ? -1 : 0,
            giftText: take.ToUpper(Texts),
            ask: inside < most ? () => Checkout.Ask(Texts.GetLocalization(Offers.GetFullData(Offer).LocalizationKey), $"{once}\n{growth}", take) : null);
    }

    /// <summary>
    /// Reads the state again at each tap instead of keeping what Fill has read.
    /// </summary>
    private void Explain()
    {
        var (full, state) = (Offers.GetFullData(Offer), ((CrystalMoneyBoxContext)Offer.Context!).DynamicRewardsState);
        OpenAbove<NoticeScreen>(notice => notice.Initialize(
            Texts.GetLocalization(full.LocalizationKey),
            Texts.GetLocalization("BOX_INFO", "Offers").With(state.DefaultItem.Count, OffersService.GetBoxSize(state))));
    }

    /// <summary>The jar, into which the pieces drop one after the other.</summary>
    private sealed class Jar(int count, string load) : Behaviour, IUpdate
    {
        public const int Most = JarLook.Columns * JarLook.Rows;

        private const float First = 0.45f, Next = 0.045f;

        private readonly Visual _jar = new(new JarLook(0, load));
        private float _time;

        public void Update(float deltaTime)
        {
            _time += deltaTime;
            // Before First has passed the value is negative, and later it grows without end, so it
            // is clamped. After 1 second, 0.55 / 0.045 gives 12 pieces. A full jar of 30 takes
            // about 1.8 seconds.
            var shown = Math.Clamp((int)((_time - First) / Next), 0, count);
            // Replaces the look only when the count changes, not in each frame.
            if (_jar.Look is JarLook look && look.Count != shown) _jar.Look = look with { Count = shown };
        }

        protected override void OnAwake() => Object.Add(_jar);
    }

    private sealed record JarLook(int Count, string Load) : Look
    {
        /// <summary>
        /// Jar.Most is the product of these, so the fill level follows them, but the distances in
        /// Paint have to be adapted by hand.
        /// </summary>
        public const int Columns = 5, Rows = 6;

        protected override (float Sides, float Below) Overhang => (30, 40);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Oval(Width / 2, Height, Width * 0.5f, 24, Palette.Ink.Fade(0.3f));
            var glass = new Box(20, 66, Width - 40, Height - 72, 70);
            canvas.Fill(glass, new(Palette.Rgb(0xEAFBFF), Palette.Rgb(0xA8E0F4)), 8, Palette.Ink);
            canvas.Save();
            canvas.Clip(glass);
            // Goes from the last piece to the first, so that lower rows are painted later and
            // cover the ones above them.
            for (var i = Count - 1; i >= 0; i--)
            {
                var (row, column) = (i / Columns, i % Columns);
                canvas.Save();
                // Odd rows are shifted by 22, so that the pieces look piled up. Piece 7 is in row
                // 1, column 2, at x = 64 + 136 + 22 = 222 and 108 above the lower edge.
                canvas.Translate(64 + column * 68 + row % 2 * 22, Height - 50 - row * 58);
                // Gives a tilt from −30 to 29 degrees that depends only on the index, such as −30,
                // 17 and 4 for the first three. A piece therefore keeps its tilt when others drop
                // in.
                canvas.RotateDegrees(i * 47 % 60 - 30);
                painter.Picture(Load, 0, 0, 112);
                canvas.Restore();
            }
            canvas.Restore();
            // Comes after the clip is lifted and the pieces are painted, so the shine lies in
            // front of them.
            canvas.Fill(new Box(50, 112, 26, Height - 210, 13), SKColors.White.Fade(0.6f));
            // The lid ends at 80 and the glass begins at 66, so it has to be painted later to
            // cover the rim.
            var lid = new Box(28, 6, Width - 56, 74, 22);
            canvas.Fill(lid, Palette.Yellow.Face, 8, Palette.Ink);
            canvas.Fill(Box.Centred(Width / 2, 42, 130, 18, 9), Palette.Ink);
        }
    }
}
