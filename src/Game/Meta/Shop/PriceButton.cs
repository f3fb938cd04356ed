using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Shop;

/// <summary>Turns a button into one that buys a deal as soon as it is tapped. It always shows the price, and whether the player can pay.</summary>
public sealed class PriceButton(Button button, Deal deal, PurchaseService purchases, Checkout checkout) : Behaviour
{
    /// <summary>Raised when the deal was bought. Price and rewards are already booked; the listener has to show the rewards.</summary>
    public event Action<Receipt>? OnBought;

    /// <summary>The deal that a tap buys. Can be replaced, also by one with another price.</summary>
    public Deal Deal { get; set; } = deal;

    /// <summary>The text on the button if the deal is free. If null, it says "free".</summary>
    public string? GiftText { get; set; }

    protected override void OnStart()
    {
        button.Sound = ESound.UX_BuyBtn;
        button.Clicked += Buy;
        KeepTrue(Show, () => (Deal, purchases.Check(Deal)));
    }

    private void Show()
    {
        button.Interactable = purchases.Check(Deal) != EPurchase.SoldOut;
        var price = purchases.GetPrice(Deal);
        button.Look = checkout.PutPrice(button.Look, price);
        if (price is null && GiftText is not null) button.Look = button.Look with { Text = GiftText };
    }

    private void Buy()
    {
        var receipt = checkout.Buy(Deal);
        if (receipt.IsDone) OnBought?.Invoke(receipt);
    }
}
