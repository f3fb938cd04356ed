/*
 * Opens the ticket popup for golden and silver co-op tickets, and returns null for other items to
 * signal that it does not handle them.
 */
using Corvane.Data;
using Corvane.Meta.Rewards;
using Corvane.Ui;

namespace Corvane.Meta.Coop.Popups;

/// <summary>Opens the info of co-op tickets.</summary>
public sealed class TicketScreens : IItemScreen
{
    public Task? TryOpen(InventoryItem item, Screens screens) => item.InventoryType is EInventoryType.GoldenTicket or EInventoryType.CoopSilverTicket
        ? screens.ShowScreenOnMainLayer<TicketsInfoPopup>(popup => popup.Initialize(isGolden: item.InventoryType == EInventoryType.GoldenTicket))
        : null;
}
