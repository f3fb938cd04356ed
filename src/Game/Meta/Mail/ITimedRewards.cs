using Corvane.Data;
using Corvane.Data.Features;

namespace Corvane.Meta.Mail;

/// <summary>
/// Rewards that the player can claim until their time is over. What he has left there then comes by mail: <see cref="Leftovers"/> asks all of
/// them, before anything begins anew.
/// </summary>
public interface ITimedRewards
{
    /// <summary>The letter that brings it, by its id in mail.json.</summary>
    string Letter { get; }

    /// <summary>Nobody can claim them any more, and they have not begun anew.</summary>
    bool AreOver { get; }

    /// <summary>Those whose points lead further on another track come before it.</summary>
    ETurn Turn => ETurn.Feature;

    /// <summary>
    /// All that the player could have claimed. Each is marked as taken right before it is handed over: if one fails, those before it are sent,
    /// and the others wait for the next time.
    /// </summary>
    IEnumerable<InventoryItem> TakeLeft();
}
