using Corvane.Data;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Sources;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Shop;

/// <summary>
/// Makes purchases that need the player: asks for his confirmation, shows what he received, or shows where to get more if he can't pay.
/// </summary>
public sealed class Checkout(
    Screens screens,
    PurchaseService purchases,
    InventoryItemsService items,
    InventoryItemScreenService itemScreens,
    ItemSources sources,
    ItemPictures pictures,
    LocalizationManager texts,
    Errors errors)
{
    /// <summary>Buys without asking for confirmation. If the player can't pay, shows where to get more.</summary>
    public Receipt Buy(Deal deal)
    {
        var receipt = purchases.Buy(deal);
        if (receipt.Result == EPurchase.TooDear) errors.Forget(nameof(ItemSources), sources.Offer(purchases.GetPrice(deal)!));
        return receipt;
    }

    /// <summary>Asks the player to confirm the purchase, then buys.</summary>
    /// <param name="blocksWhenTooDear">See <see cref="ApproveBuyScreen.Initialize"/>.</param>
    public async Task<Receipt> AskAndBuy(Deal deal, bool blocksWhenTooDear = false)
    {
        var answer = await screens.ShowScreenOnMainLayer<ApproveBuyScreen>(screen => screen.Initialize(deal, blocksWhenTooDear));
        return answer == ClosingResult.Buy ? Buy(deal) : Receipt.Refuse(EPurchase.Declined);
    }

    /// <summary>Shows what the player has received. Chests are opened first.</summary>
    /// <param name="offer">An offer to get the rewards once more for a short break. Null for none.</param>
    public async Task Show(Receipt receipt, RewardOffer? offer = null)
    {
        if (receipt.Received.Count > 0) await itemScreens.ShowReceived(receipt.Received, offer, receipt.Chests);
    }

    /// <summary>Returns the button's look with the price on it, red if the player can't pay it.</summary>
    /// <param name="price">The price. If null, the button says that the item is free.</param>
    public ButtonLook PutPrice(ButtonLook look, InventoryItem? price) => price is null
        ? look with { Text = texts.GetLocalization("BUTTON_FREE", "Ui").ToUpper(texts), Price = null, Currency = null, IsAffordable = true }
        : look with { Price = texts.Amount(price.Count), Currency = pictures.Of(price), IsAffordable = items.HasItem(price) };
}
