using Corvane.Data;
using Corvane.Meta.Rewards;
using Corvane.Ui;

namespace Corvane.Meta.Coop.Popups;

/// <summary>Tickets tell what they are good for, and when the next ones come.</summary>
public sealed class TicketScreens : IItemScreen
{
    public Task? TryOpen(InventoryItem item, Screens screens) => item.InventoryType is EInventoryType.GoldenTicket or EInventoryType.CoopSilverTicket
        ? screens.ShowScreenOnMainLayer<TicketsInfoPopup>(popup => popup.Initialize(isGolden: item.InventoryType == EInventoryType.GoldenTicket))
        : null;
}
