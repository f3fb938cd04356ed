using Corvane.Data;
using Corvane.Data.Features;

namespace Corvane.Meta.Mail;

/// <summary>
/// Rewards that the player can claim only for a limited time, such as those of a season. <see cref="Leftovers"/> sends the unclaimed ones by mail
/// when the time is over.
/// </summary>
public interface ITimedRewards
{
    /// <summary>The id of the letter that brings the unclaimed rewards, as in mail.json.</summary>
    string Letter { get; }

    /// <summary>Whether the time to claim the rewards is over. Becomes false again when they start anew.</summary>
    bool AreOver { get; }

    /// <summary>The order in which leftovers are collected. Rewards that hold points for another track have to come before that track.</summary>
    ETurn Turn => ETurn.Feature;

    /// <summary>
    /// Marks the unclaimed rewards as claimed and returns them. Each has to be marked right before it is returned, so that after an error the earlier
    /// ones are still sent, and the others are tried again.
    /// </summary>
    IEnumerable<InventoryItem> TakeUnclaimed();
}
