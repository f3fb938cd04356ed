using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>Shows a pack with cards of one tower and some gold, for a high stage.</summary>
/// <param name="sign">The text of the sticker on the card's corner: the number of cards.</param>
/// <param name="nextLevel">The name of the level that the tower reaches with this pack. Empty if the cards or the gold aren't enough.</param>
/// <param name="tapped">Called when the player taps the cards or the gold, with the index of this reward in the pack.</param>
internal sealed class PackCard(
    Card card, OfferPack pack, string sign, Tones signTones, string nextLevel, LocalizationManager texts, Action<int> tapped) : Behaviour
{
    public const float Width = 252, Height = 560, Gap = 50;

    protected override void OnAwake()
    {
        var gold = texts.Amount(pack.Rewards[1].Count);
        Object.Add(
        [
            new("Card", Rect.At(0, 0, Width, Width * CardLook.Height / CardLook.Width)) { card, new PointerArea(() => tapped(0)) },
            Parts.Show(Rect.At(Width - 96, -26, 116, 84), new StickerLook(sign, signTones)),
            new("Discount", Rect.At(-36, -40, 132, 132)) { new DiscountStar(DiscountStar.Write(pack.Discount, texts)) },
            new("Gold", Rect.At(6, 398, Width - 12, 70)) { new Visual(new GoldLook(gold)), new PointerArea(() => tapped(1)) },
        ]);
        if (nextLevel.Length == 0) return;
        Object.Add(Parts.Picture(Rect.At(24, 486, 60, 60), "ui/up-arrow"));
        Object.Add(Parts.Text(Rect.At(84, 486, Width - 90, 60), nextLevel, Lettering.Loud(42), TextAlign.Left));
    }

    /// <summary>Draws a small sticker with a text, a little askew.</summary>
    private sealed record StickerLook(string Text, Tones Tones) : Look, IText
    {
        protected override (float Sides, float Below) Overhang => (24, 24);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Translate(Width / 2, Height / 2);
            canvas.RotateDegrees(8);
            var box = Box.Centred(0, 0, Width, Height, 18);
            canvas.Fill(box, Tones.Face, 6, Palette.Ink);
            canvas.Fill(new Box(-Width / 2 + 10, -Height / 2 + 8, Width - 20, 18, 9), SKColors.White.Fade(0.35f));
            painter.Write(Text, 0, 18, Lettering.Loud(52), TextAlign.Centre, Width - 20);
        }
    }

    private sealed record GoldLook(string Amount) : Look, IText
    {
        string IText.Text => Amount;

        public override void Paint(Painter painter)
        {
            painter.Canvas.Fill(new Box(0, 0, Width, Height, Height / 2), Palette.Ink.Fade(0.45f));
            painter.Picture("items/soft-currency", 40, Height / 2, 66);
            painter.Write(Amount, 40 + (Width - 40) / 2, Height / 2 + 15, Lettering.Loud(42), TextAlign.Centre, Width - 100);
        }
    }
}
