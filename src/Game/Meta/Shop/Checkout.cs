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

/// <summary>Buys before the player's eyes: it asks him if he is sure, shows what he received, and helps when he can't pay.</summary>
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
    /// <summary>Buys without a question. Who can't pay is shown the way to more.</summary>
    public Receipt Buy(Deal deal)
    {
        var receipt = purchases.Buy(deal);
        if (receipt.Result == EPurchase.TooDear) errors.Forget(nameof(ItemSources), sources.Offer(purchases.GetPrice(deal)!));
        return receipt;
    }

    /// <summary>Buys only after a look at the goods.</summary>
    /// <param name="blocksWhenTooDear">No shelf has more of what is paid with.</param>
    public async Task<Receipt> AskAndBuy(Deal deal, bool blocksWhenTooDear = false)
    {
        var answer = await screens.ShowScreenOnMainLayer<ApproveBuyScreen>(screen => screen.Initialize(deal, blocksWhenTooDear));
        return answer == ClosingResult.Buy ? Buy(deal) : Receipt.Refuse(EPurchase.Declined);
    }

    /// <summary>Opens the chests, and shows all that was received.</summary>
    /// <param name="offer">The same again, for a break.</param>
    public async Task Show(Receipt receipt, RewardOffer? offer = null)
    {
        if (receipt.Received.Count > 0) await itemScreens.ShowReceived(receipt.Received, offer, receipt.Chests);
    }

    /// <summary>Writes a price on a button, red when the player can't pay it.</summary>
    /// <param name="price">Nothing for a gift.</param>
    public ButtonLook PutPrice(ButtonLook look, InventoryItem? price) => price is null
        ? look with { Text = texts.GetLocalization("BUTTON_FREE", "Ui").ToUpper(texts), Price = null, Currency = null, IsAffordable = true }
        : look with { Price = texts.Amount(price.Count), Currency = pictures.Of(price), IsAffordable = items.HasItem(price) };
}
