using Corvane.Data;
using Corvane.Ui;

namespace Corvane.Meta.Rewards;

/// <summary>A service that is one has a screen of its own for some kinds of items.</summary>
public interface IItemScreen
{
    /// <returns>Nothing for all other items.</returns>
    Task? TryOpen(InventoryItem item, Screens screens);
}
