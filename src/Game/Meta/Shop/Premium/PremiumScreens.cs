using Corvane.Data;
using Corvane.Meta.Rewards;
using Corvane.Ui;

namespace Corvane.Meta.Shop.Premium;

/// <summary>Opens the popup that explains the premium status when the player taps a reward that gives it.</summary>
public sealed class PremiumScreens : IItemScreen
{
    public Task? TryOpen(InventoryItem item, Screens screens) =>
        item.InventoryType == EInventoryType.PremiumStatus ? screens.ShowScreenOnMainLayer<PremiumStatusInfoScreen>() : null;
}
