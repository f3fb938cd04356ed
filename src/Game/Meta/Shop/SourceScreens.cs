/*
 * Picks the screen that explains where an item comes from: one for premium status, and a popup
 * initialized with the item for XDna. For other items it returns null and opens nothing.
 */
using Corvane.Data;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop.Premium;
using Corvane.Ui;

namespace Corvane.Meta.Shop;

/// <summary>What the player can have more of tells him where.</summary>
public sealed class SourceScreens : IItemScreen
{
    public Task? TryOpen(InventoryItem item, Screens screens)
    {
        if (item.InventoryType == EInventoryType.PremiumStatus) return screens.ShowScreenOnMainLayer<PremiumStatusInfoScreen>();
        return item.IsCurrency(ECustomCurrency.XDna) ? screens.ShowScreenOnMainLayer<InfoCurrencySourcePopup>(screen => screen.Initialize(item)) : null;
    }
}
