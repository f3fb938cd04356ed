using Corvane.Data;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy.Items;

/// <summary>A service that is one keeps the tickets of its feature, by rules of its own.</summary>
public interface ITicketBox
{
    EInventoryType Ticket { get; }

    /// <summary>What has to be saved after a change.</summary>
    ISaveData Record { get; }

    void AddTickets(int count);
}
