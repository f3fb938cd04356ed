using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records.Offers;
using Corvane.Data.Saves;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Offers;

/// <summary>What the mines that the player has taken pay him day by day.</summary>
public sealed class MiningRewards(OffersStorageIndexData data, PurchaseService purchases, DateTimeService clock, LocalStorage storage) : IUpToDate
{
    public bool HasDue => Mines.Any(mine => mine.DelayedRewards.Exists(IsDue));

    /// <summary>The name of the mine that pays now, or of all together.</summary>
    public string PayingNameKey =>
        data.Purchases.Where(purchase => purchase.Context is DelayedRewardContext mine && mine.DelayedRewards.Exists(IsDue)).ToArray() switch
        {
            [var only] => $"Offers/{only.Id}",
            _ => "Offers/MINES",
        };

    private IEnumerable<DelayedRewardContext> Mines => data.Purchases.Select(static purchase => purchase.Context).OfType<DelayedRewardContext>();

    /// <summary>A mine that was taken under a clock that was years ahead begins today.</summary>
    public void BringUpToDate()
    {
        foreach (var purchase in data.Purchases)
        {
            var taken = DateTimeService.Read(purchase.PurchasedAt);
            if (purchase.Context is not DelayedRewardContext { DelayedRewards: var rewards } || !clock.IsWrong(taken)) continue;
            var ahead = (taken.Date - clock.Today).Ticks;
            for (var i = 0; i < rewards.Count; i++) rewards[i] = rewards[i] with { MinTime = rewards[i].MinTime - ahead };
            purchase.PurchasedAt = clock.Now.Ticks;
            storage.Save(data);
        }
    }

    /// <summary>Pays all that is due, and answers with it.</summary>
    public IReadOnlyList<InventoryItem> ApplyDelayedRewards()
    {
        DelayedReward[] due = [.. Mines.SelectMany(static mine => mine.DelayedRewards).Where(IsDue)];
        return purchases.Buy(new("offer_delay_reward", [.. due.Select(static reward => reward.Reward)])
        {
            Grant = () =>
            {
                foreach (var mine in Mines) mine.DelayedRewards.RemoveAll(due.Contains);
                storage.Save(data);
            },
        }).Received;
    }

    private bool IsDue(DelayedReward reward) => reward.MinTime <= clock.Now.Ticks;
}
