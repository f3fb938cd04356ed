using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Shop;

/// <summary>
/// Turns a button into one that buys a deal. It always shows the price, and whether the player can pay. If its popup has several such buttons, the
/// player is asked before he pays with gems.
/// </summary>
public sealed class PriceButton(Button button, Deal deal, PurchaseService purchases, Checkout checkout) : Behaviour
{
    /// <summary>Raised when the deal was bought. Price and rewards are already booked; the listener has to show the rewards.</summary>
    public event Action<Receipt>? OnBought;

    /// <summary>The deal that a tap buys. Can be replaced, also by one with another price.</summary>
    public Deal Deal { get; set; } = deal;

    /// <summary>The text on the button if the deal is free. If null, it says "free".</summary>
    public string? GiftText { get; set; }

    /// <summary>Asks whether the player means it, before the deal is made. Null for no question.</summary>
    public Func<Task<bool>>? Ask { get; set; }

    /// <summary>Whether the same screen shows other prices.</summary>
    private bool HasOthers => Object.GetInParents<Screen>() is { } screen
        && screen.Object.GetInChildren<PriceButton>().Any(other => other != this && other.Object.ActiveInHierarchy);

    protected override void OnStart()
    {
        button.Sound = ESound.UX_BuyBtn;
        button.Clicked += () => Forget(Buy());
        KeepTrue(Show, () => (Deal, purchases.Check(Deal)));
    }

    private void Show()
    {
        button.Interactable = purchases.Check(Deal) != EPurchase.SoldOut;
        var price = purchases.GetPrice(Deal);
        button.Look = checkout.PutPrice(button.Look, price);
        if (price is null && GiftText is not null) button.Look = button.Look with { Text = GiftText };
    }

    private async Task Buy()
    {
        var deal = Deal;
        if (Ask is not null && !await Ask()) return;
        if (HasOthers && !await checkout.AskForGems(purchases.GetPrice(deal))) return;
        var receipt = checkout.Buy(deal);
        if (receipt.IsDone) OnBought?.Invoke(receipt);
    }
}
