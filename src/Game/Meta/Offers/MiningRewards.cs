using Corvane.Data;
using Corvane.Data.Records.Offers;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Offers;

/// <summary>What the mines that the player has taken pay him day by day.</summary>
public sealed class MiningRewards(OffersStorageIndexData data, InventoryItemsService items, DateTimeService clock, LocalStorage storage)
{
    public bool HasDue => Mines.Any(mine => mine.DelayedRewards.Exists(IsDue));

    private IEnumerable<DelayedRewardContext> Mines => data.Purchases.Select(static purchase => purchase.Context).OfType<DelayedRewardContext>();

    /// <summary>Pays all that is due, and answers with it.</summary>
    public IReadOnlyList<InventoryItem> ApplyDelayedRewards()
    {
        List<InventoryItem> due = [];
        foreach (var mine in Mines)
        {
            due.AddRange(mine.DelayedRewards.Where(IsDue).Select(static reward => reward.Reward));
            mine.DelayedRewards.RemoveAll(IsDue);
        }
        storage.Save(data);
        return InventoryItemsService.Collapse(items.PipelineApplyReward(items.GetUnpackItems(due), "offer_delay_reward"));
    }

    private bool IsDue(DelayedReward reward) => reward.MinTime <= clock.Now.Ticks;
}
