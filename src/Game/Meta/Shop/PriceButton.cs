using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Shop;

/// <summary>Makes a deal at once. It always knows whether the player can pay, and helps him if he can't.</summary>
public sealed class PriceButton(Button button, Deal deal, PurchaseService purchases, Checkout checkout) : Behaviour
{
    /// <summary>Everything is paid and received already; the owner shows it.</summary>
    public event Action<Receipt>? OnBought;

    /// <summary>The next deal may have another price.</summary>
    public Deal Deal { get; set; } = deal;

    /// <summary>What a gift's button says in place of "FREE".</summary>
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
