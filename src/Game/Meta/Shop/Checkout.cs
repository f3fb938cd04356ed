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

    /// <summary>
    /// Asks whether the player wants to pay with gems. Call it where a tap could mean another price. Returns true without a question if the price is
    /// in another currency, or the player can't pay it.
    /// </summary>
    /// <param name="reason">A sentence that says why the price is in gems. Null for none.</param>
    /// <param name="instead">The answer beside OK. If null, it is Cancel.</param>
    public async Task<bool> AskForGems(InventoryItem? price, string? reason = null, Answer? instead = null) =>
        price is not { InventoryType: EInventoryType.HardCurrency } || !items.HasItem(price) || await Ask(
            texts.GetLocalization("DIAMOND_KEY"),
            $"{reason}\n{texts.GetLocalization("PAY_GEMS", "Ui").With(texts.Exact(price.Count))}".Trim(),
            gems: price.Count,
            instead: instead);

    /// <summary>Asks whether the player means what he has tapped.</summary>
    /// <param name="answer">What he does if he means it. If null, the answer is OK.</param>
    /// <param name="gems">The number of gems that he then pays.</param>
    /// <param name="instead">The answer beside OK. If null, it is Cancel.</param>
    public async Task<bool> Ask(string title, string question, string? answer = null, int gems = 0, Answer? instead = null)
    {
        var isMeant = false;
        await screens.ShowScreenOnMainLayer<DialogScreen>(dialog => dialog.Ask(
            title,
            question,
            instead ?? new(texts.GetLocalization("BUTTON_CANCEL", "Ui"), Palette.Grey),
            new(answer ?? texts.GetLocalization("BUTTON_OK", "Ui"), Palette.Green, () => isMeant = true) { Gems = gems }));
        return isMeant;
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
