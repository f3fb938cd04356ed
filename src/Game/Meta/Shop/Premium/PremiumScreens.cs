using Corvane.Data;
using Corvane.Meta.Rewards;
using Corvane.Ui;

namespace Corvane.Meta.Shop.Premium;

/// <summary>Days of the premium status tell all that they bring.</summary>
public sealed class PremiumScreens : IItemScreen
{
    public Task? TryOpen(InventoryItem item, Screens screens) =>
        item.InventoryType == EInventoryType.PremiumStatus ? screens.ShowScreenOnMainLayer<PremiumStatusInfoScreen>() : null;
}
