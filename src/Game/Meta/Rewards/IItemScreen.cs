using Corvane.Data;
using Corvane.Ui;

namespace Corvane.Meta.Rewards;

/// <summary>
/// A service that has its own info screen for some types of items. <see cref="InventoryItemScreenService"/> finds it by this interface.
/// </summary>
public interface IItemScreen
{
    /// <summary>Opens the item's info screen if this service has one for it.</summary>
    /// <returns>Completes when the screen is closed. Null if the service has no screen for the item.</returns>
    Task? TryOpen(InventoryItem item, Screens screens);
}
