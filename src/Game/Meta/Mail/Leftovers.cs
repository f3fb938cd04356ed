using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Engine;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Mail;

/// <summary>Sends the player a letter with the rewards that he has earned but not claimed in time.</summary>
public sealed class Leftovers(Func<IEnumerable<ITimedRewards>> find, InventoryItemsService items, MailController mail, ILogger logger, Errors errors)
    : IUpToDate
{
    private readonly Lazy<ITimedRewards[]> _all = new(() => [.. find().OrderBy(static rewards => rewards.Turn)]);

    /// <summary>Runs before the features that start a new season, week or day, because those reset the rewards.</summary>
    public ETurn Turn => ETurn.Progress;

    public void BringUpToDate()
    {
        foreach (var rewards in _all.Value)
            errors.Guard($"{rewards.GetType().Name} -> leftovers", () =>
            {
                if (rewards.AreOver) Send(rewards);
            });
    }

    /// <summary>Collects the unclaimed rewards and sends them, even if their time isn't over.</summary>
    public void Send(ITimedRewards rewards)
    {
        var (letter, left) = (rewards.Letter, new List<InventoryItem>());
        try
        {
            foreach (var item in rewards.TakeUnclaimed()) left.Add(item);
        }
        finally
        {
            Post(letter, left);
        }
    }

    private void Post(string letter, List<InventoryItem> left)
    {
        // If unpacking fails, the letter holds the chests themselves. They are then opened with the rank of the time when the letter is claimed.
        errors.Guard("Unpacking a letter", () => left = items.GetUnpackItems(left));
        if (left.Count == 0) return;
        logger.Print($"letter {letter}: {string.Join(", ", left)}");
        mail.AddMail(letter, left);
    }
}
