using Corvane.Data.Features;
using Corvane.Engine;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Mail;

/// <summary>Sends the player what he has earned and not claimed in time.</summary>
public sealed class Leftovers(Func<IEnumerable<ITimedRewards>> find, InventoryItemsService items, MailController mail, Errors errors) : IUpToDate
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

    /// <summary>The letter and the mark that it was sent are saved in one frame.</summary>
    public void Send(ITimedRewards rewards)
    {
        var letter = rewards.Letter;
        if (items.GetUnpackItems(rewards.TakeLeft()) is { Count: > 0 } left) mail.AddMail(letter, left);
    }
}
