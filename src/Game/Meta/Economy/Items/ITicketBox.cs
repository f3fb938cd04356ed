using Corvane.Data;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy.Items;

/// <summary>A service that keeps the tickets of its own feature, with its own limits. Rewards add tickets through it.</summary>
public interface ITicketBox
{
    EInventoryType Ticket { get; }

    /// <summary>The record of the save that is saved after each change.</summary>
    ISaveData Record { get; }

    void AddTickets(int count);
}
