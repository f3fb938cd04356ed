using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records.Offers;
using Corvane.Data.Saves;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Offers;

/// <summary>Pays the daily rewards of the mines that the player has bought. A mine is an offer of the kind <see cref="EOfferKind.Mine"/>.</summary>
public sealed class MiningRewards(OffersStorageIndexData data, PurchaseService purchases, DateTimeService clock, LocalStorage storage) : IUpToDate
{
    /// <summary>Whether a mine owes the player a reward.</summary>
    public bool HasDue => Mines.Any(mine => mine.DelayedRewards.Exists(IsDue));

    /// <summary>The key of the text that names the mine whose reward is due. If several pay, it names mines in general.</summary>
    public string PayingNameKey =>
        data.Purchases.Where(purchase => purchase.Context is DelayedRewardContext mine && mine.DelayedRewards.Exists(IsDue)).ToArray() switch
        {
            [var only] => $"Offers/{only.Id}",
            _ => "Offers/MINES",
        };

    private IEnumerable<DelayedRewardContext> Mines => data.Purchases.Select(static purchase => purchase.Context).OfType<DelayedRewardContext>();

    /// <summary>
    /// Lets a mine start today if its purchase is dated in the future because the clock was wrong. Otherwise it wouldn't pay until then.
    /// </summary>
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

    /// <summary>Pays all rewards that are due, and returns them.</summary>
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
