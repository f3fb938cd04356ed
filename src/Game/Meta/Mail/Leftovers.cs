using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Engine;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Mail;

/// <summary>Sends the player what he has earned and not claimed in time.</summary>
public sealed class Leftovers(Func<IEnumerable<ITimedRewards>> find, InventoryItemsService items, MailController mail, ILogger logger, Errors errors)
    : IUpToDate
{
    private readonly Lazy<ITimedRewards[]> _all = new(() => [.. find().OrderBy(static rewards => rewards.Turn)]);

    /// <summary>Before a season, a week or a day begins anew.</summary>
    public ETurn Turn => ETurn.Progress;

    public void BringUpToDate()
    {
        foreach (var rewards in _all.Value)
            errors.Guard($"{rewards.GetType().Name} -> leftovers", () =>
            {
                if (rewards.AreOver) Send(rewards);
            });
    }

    /// <summary>The letter and the marks of what it brings are saved in one frame.</summary>
    public void Send(ITimedRewards rewards)
    {
        var (letter, left) = (rewards.Letter, new List<InventoryItem>());
        try
        {
            foreach (var item in rewards.TakeLeft()) left.Add(item);
        }
        finally
        {
            Post(letter, left);
        }
    }

    private void Post(string letter, List<InventoryItem> left)
    {
        // What can't be unpacked here is unpacked when it is claimed: by the new season's rank, a chest then holds less.
        errors.Guard("Unpacking a letter", () => left = items.GetUnpackItems(left));
        if (left.Count == 0) return;
        logger.Print($"letter {letter}: {string.Join(", ", left)}");
        mail.AddMail(letter, left);
    }
}
