/*
 * Exchanges chips for a legendary card and shows either a progress bar or a button, never both.
 * Refresh chooses between them from the chips that have visibly arrived and from whether the shelf
 * is ready. OnAwake builds the panel once and has Refresh repeated when the number of arrived
 * chips changes. Take buys the shelf's deal and, on success, opens a screen with the tower that
 * was received.
 */
using Corvane.Meta.Collection.Popups;
using Corvane.Ui;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop.Shelves;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Shop.Views;

/// <summary>The shelf that exchanges chips for a legendary card. A bar shows how many chips are missing.</summary>
public sealed class ConvertChipsPanel(
    CurrencyService currencies,
    ArrivingRewards arriving,
    LegendForChips shelf,
    Checkout checkout,
    InventoryItemScreenService itemScreens,
    TowersConfig all,
    Screens screens) : ShopSection
{
    private readonly Bar _bar = new(Palette.Yellow);
    private readonly Button _take = new(new()) { Breathes = true };

    public override int Order => 30;

    public override float Height => 204;

    /// <summary>Chips lead here, although the shelf doesn't sell any, because this is what they are used for.</summary>
    public override bool Helps(InventoryItem wanted) => wanted.IsCurrency(ECustomCurrency.Chip);

    /// <summary>
    /// Empty while the shelf isn't ready, so the legendary card is listed only when it can be had.
    /// </summary>
    public override IEnumerable<InventoryItem> Goods => shelf.IsReady ? shelf.GetDeal().Rewards : [];

    /// <summary>The number of chips, without those whose pictures are still flying to the counter.</summary>
    private int Chips => arriving.CountArrived(LegendForChips.Price.Kind, currencies.GetCurrencyCount(ECustomCurrency.Chip));

    public override void Refresh()
    {
        // Uses the arrived chips rather than the balance, so the button doesn't appear before the
        // last flying chip has reached the counter.
        var (chips, needed) = (Chips, LegendForChips.Price.Count);
        // Enough chips alone don't suffice. If the price were 10 and the player had 12 chips with
        // the shelf not ready, the bar would stay, filled to 1 instead of 1.2, with the text 12.
        var canTake = chips >= needed && shelf.IsReady;
        (_take.Object.Active, _bar.Object.Active) = (canTake, !canTake);
        // A player who can't use a legendary card still collects chips, so the bar shows their number.
        (_bar.Value, _bar.Text) = (Math.Min(1, chips / (float)needed), chips < needed ? Texts.Progress(chips, needed) : Texts.Exact(chips));
    }

    protected override void OnAwake()
    {
        _take.Look = new(Text("OFFER_TAKE").ToUpper(Texts)) { Tones = Palette.Green, Lip = 9 };
        _take.Clicked += () => Forget(Take());
        var card = Parts.Picture(Rect.At(836, -2, 172, 172), "items/card-random-4-legendary");
        // The item is taken from the deal once, when the panel is built. Refresh doesn't replace
        // it.
        card.Add(new ItemArea(shelf.GetDeal().Rewards[0], itemScreens));
        card.Transform.Angle = 8;
        Object.Add(new SceneObject("Chips", Rect.At(30, 10, 1020, 168))
        {
            new Visual(new ChipsLook()),
            new ItemArea(LegendForChips.Price, itemScreens),
            Parts.Text(Rect.At(178, 20, 640, 66), Text("CHIPS_TO_LEGEND").ToUpper(Texts), Lettering.Loud(38), Engine.Text.TextAlign.Left),
            new SceneObject("Progress", Rect.At(178, 92, 600, 42)) { _bar },
            new SceneObject("Take a legend", Rect.At(318, 84, 320, 62)) { _take, Parts.Marker(Palette.Red, "1") },
            card,
        });
        // Watches the same number that Refresh displays, so the bar moves when chips land and not
        // when they are credited.
        KeepTrue(Refresh, () => Chips);
    }

    private async Task Take()
    {
        // The deal is made at the tap, not when the panel was built. The card to show is read from
        // the receipt, where SubType holds the tower's id.
        var receipt = checkout.Buy(shelf.GetDeal());
        if (receipt.IsDone)
            await screens.ShowScreenOnMainLayer<LegendaryCardConvertedFromChipScreen>(screen =>
                screen.Initialize(all.GetConfigByTowerId(receipt.Received[0].SubType)));
    }

    private sealed record ChipsLook : Look
    {
        protected override (float Sides, float Below) Overhang => (42, 56);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            painter.Draw(new PanelLook(new(Palette.Rgb(0xFFC23A), Palette.Rgb(0xE8620E))) { Width = Width, Height = Height, Radius = 40 });
            canvas.Save();
            // Keeps the rays and the glow inside the rounded panel: the box is inset by 4 and its
            // radius is 36, 4 less than the panel's 40. The Restore below lifts the clip before
            // the chip is drawn.
            canvas.Clip(new Box(4, 4, Width - 8, Height - 8, 36));
            canvas.Rays(892, Height / 2, 360, 16, SKColors.White.Fade(0.4f));
            canvas.Glow(892, Height / 2, 170, SKColors.White.Fade(0.8f), SKColors.White.WithAlpha(0));
            canvas.Restore();
            canvas.Save();
            // Moving the origin first makes the rotation turn the chip and its shadow around this
            // point. In the opposite order the chip would also be shifted along a tilted axis.
            canvas.Translate(86, Height / 2);
            canvas.RotateDegrees(-8);
            painter.PictureShadow("items/chip", 0, 0, 148);
            painter.Picture("items/chip", 0, 0, 148);
            canvas.Restore();
        }
    }
}
