/*
 * Draws a banner with two groups of parts in the same place, the offer with its price and the
 * remaining time, of which one is visible at a time. OnAwake builds both, and Show switches
 * between them and refreshes the price button. Tapping the banner or its price only opens the info
 * popup, where the purchase itself is made.
 */
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Shop.Premium;

/// <summary>A banner that offers the premium status. While the status is active, it shows the remaining time.</summary>
public sealed class PremiumStatusBanner(
    PremiumStatusController premium,
    ShopConfig shop,
    PurchaseService purchases,
    Checkout checkout,
    Screens screens,
    LocalizationManager texts,
    Countdown countdown) : Behaviour
{
    /// <summary>The size of the banner, in canvas units.</summary>
    public const float Width = 1032, Height = 104;

    /// <summary>
    /// The popup gets its deal from the same method, so the price and the sold-out state here match
    /// what it sells.
    /// </summary>
    private readonly Deal _deal = PremiumStatusInfoScreen.GetDeal(shop);
    private readonly Button _price = new(new());
    /// <summary>
    /// Set while OnAwake builds the banner. Show uses both, so it must not run earlier.
    /// </summary>
    private SceneObject _active = null!, _inactive = null!;

    protected override void OnAwake()
    {
        var offer = shop.PremiumStatusItem;
        _price.Clicked += Open;
        countdown.Until = () => premium.EndTime;
        countdown.Align = TextAlign.Right;
        Object.Add(new PointerArea(Open));
        // The four small pictures reach from 600 to 600 + 3 * 50 + 48 = 798, just short of the
        // price at 810. A fifth would run into it.
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(Palette.Orange.Face) { Radius = 36 }),
            Parts.Picture(Rect.At(14, 2, 98, 98), "items/premium"),
            Parts.Text(Rect.At(124, 22, 290, 60), texts.GetLocalization("PREMIUM_TITLE").ToUpper(texts), Lettering.Loud(48), TextAlign.Left),
            _inactive = new("Offer", Rect.Fill())
            {
                Parts.Text(
                    Rect.At(414, 26, 176, 54),
                    texts.GetLocalization("DAYS", "Ui").With(offer.RewardItems[0].Count),
                    Lettering.Loud(38, Palette.YellowText),
                    TextAlign.Left),
                PremiumStatusInfoScreen.Pictures.Select(static (picture, i) => Parts.Picture(Rect.At(600 + i * 50, 28, 48, 48), picture)),
                new SceneObject("Price", Rect.At(810, 10, 208, 74)) { _price },
            },
            _active = new("Time left", Rect.Fill())
            {
                Parts.Picture(Rect.At(960, 24, 56, 56), "ui/time"),
                new SceneObject("Time", Rect.At(560, 22, 390, 60)) { countdown },
            },
        ]);
        // The tuple holds the values that decide what Show displays. It comes last because Show
        // needs the finished parts.
        KeepTrue(Show, () => (premium.Active, purchases.Check(_deal)));
    }

    private void Show()
    {
        (_active.Active, _inactive.Active) = (premium.Active, !premium.Active);
        _price.Look = checkout.PutPrice(new() { Tones = Palette.Blue, Lip = 9, Radius = 28 }, purchases.GetPrice(_deal));
        // Only a sold-out deal disables the button. A player who can't pay sees a red price but
        // can still open the popup.
        _price.Interactable = purchases.Check(_deal) != EPurchase.SoldOut;
    }

    private void Open() => screens.Open<PremiumStatusInfoScreen>();
}
