/*
 * Builds the panel of one offer: title, remaining time, rewards, discount and a button with the
 * price. Show only stores the offer, and OnStart reads it once to create all parts, so Show must
 * be called before the view starts. A purchase is reported through Bought, and the end of the
 * countdown makes the service update its offers.
 */
using Corvane.Data.Records.Offers;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Rewards;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Offers.Views;

/// <summary>One offer: what is in it, how long it runs, and its price. A tap on a reward explains it.</summary>
public sealed class OfferView(
    OffersService offers, PurchaseService purchases, Checkout checkout, ItemCards cards, InventoryItemScreenService itemScreens, LocalizationManager texts, Countdown countdown) : Behaviour
{
    public const float Width = 940, Height = 350;

    /// <summary>
    /// Picked by the offer's priority modulo 4, so priority 6 gives purple and offers with
    /// neighbouring priorities differ in colour.
    /// </summary>
    private static readonly Tones[] Colours = [Palette.Orange, Palette.Green, Palette.Purple, Palette.Blue];

    private IdleOfferInfo _offer = null!;

    public event Action? Bought;

    public void Show(IdleOfferInfo offer) => _offer = offer;

    protected override void OnStart()
    {
        var full = offers.GetFullData(_offer);
        var button = new Button(new() { Lip = 12, Tones = Palette.Yellow });
        var price = new PriceButton(button, offers.GetDeal(_offer), purchases, checkout);
        price.OnBought += receipt =>
        {
            // The receipt is shown without waiting for it, so Bought is raised while that popup
            // may still be open.
            Stage.Errors.Forget(nameof(OfferView), checkout.Show(receipt));
            Bought?.Invoke();
        };
        Object.Add(Parts.Show(Rect.Fill(), new PanelLook(Colours[full.Priority % Colours.Length].Face)));
        Object.Add(Parts.Text(Rect.At(30, 16, 620, 64), texts.GetLocalization(full.LocalizationKey), Lettering.Loud(44), TextAlign.Left));
        Object.Add(Parts.Picture(Rect.At(690, 18, 60, 60), "ui/time"));
        Object.Add(new SceneObject("Time", Rect.At(750, 18, 170, 60)) { countdown });
        countdown.Expired += offers.BringUpToDate;
        countdown.Until = offers.ActiveEndsAt(_offer);
        // An offer without rewards would leave the left side empty, so it gets a picture instead.
        if (full.Rewards.Count == 0) Object.Add(Parts.Picture(Rect.At(60, 110, 230, 230), "ui/watch-ad"));
        foreach (var (i, reward) in full.Rewards.Index())
        {
            var area = new PointerArea();
            area.Clicked += () => Stage.Errors.Forget(nameof(OfferView), itemScreens.TryOpenInventoryItemInfoScreen(reward));
            // Cards are 146 wide with gaps of 12. The fourth one ends at 30 + 3 * 158 + 146 = 650,
            // just before the button at 670; a fifth would reach under it.
            Object.Add(new SceneObject($"Reward {i + 1}", Rect.At(30 + i * 158, 120, 146, 200)) { new Card(cards.LookOf(reward)), area });
        }
        if (full.Discount > 0) Object.Add(Parts.Show(Rect.At(724, 116, 130, 52), new PillLook($"-{full.Discount}%", Palette.Red.Face)));
        Object.Add(new SceneObject($"Take {full.Id}", Rect.At(670, 200, 240, 120)) { button, price });
    }
}
