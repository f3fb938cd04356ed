using Corvane.Data;

namespace Corvane.Meta.Economy.Purchases;

/// <summary>The only way to buy: it pays, grants, counts and saves in one step, or does nothing at all.</summary>
public sealed class PurchaseService(
    ShopConfig shop,
    PlayerRank rank,
    InventoryItemsService items,
    ChestGenerationService chests,
    ChestOpener opener,
    PurchaseLimits limits,
    DateTimeService clock)
{
    /// <summary>Nothing for a gift.</summary>
    public InventoryItem? GetPrice(Deal deal) => deal.Product is null ? deal.Price : shop.PriceByShopProducts[deal.Product].Price;

    /// <summary>What comes on top, for those who have a use for it.</summary>
    public InventoryItem? GetBonus(Deal deal) => rank.HasMedals && deal.Product is not null ? shop.PriceByShopProducts[deal.Product].Reward : null;

    /// <summary>What the purchase would answer now.</summary>
    public EPurchase Check(Deal deal)
    {
        if (limits.GetLeft(deal) < 1 || deal.IsLeft?.Invoke() == false || clock.Now >= deal.Ends) return EPurchase.SoldOut;
        return GetPrice(deal) is { } price && !items.HasItem(price) ? EPurchase.TooDear : EPurchase.Done;
    }

    public Receipt Buy(Deal deal)
    {
        if (Check(deal) is not EPurchase.Done and var refusal) return Receipt.Refuse(refusal);

        // Whatever can fail comes before the payment.
        var rewards =
            items.GetUnpackItems(deal.Rewards.Where(item => item.InventoryType != EInventoryType.Chest).Concat(GetBonus(deal) is { } bonus ? [bonus] : []));
        if (rewards.Find(item => !items.CanKeep(item)) is { } unknown) throw new InvalidOperationException($"Nobody can keep {unknown}, so it can't be sold.");
        var opened = deal.Rewards.Where(item => item.InventoryType == EInventoryType.Chest)
            .SelectMany(item => Enumerable.Range(0, item.Count).Select(_ => deal.DrawChest?.Invoke(item.SubType) ?? chests.GenerateChest(item.SubType)))
                .ToList();
        // Whoever hears of the grant already finds it counted.
        limits.Count(deal);
        deal.Grant?.Invoke();

        if (GetPrice(deal) is { } price) items.TrySpend(price, deal.Placement);
        var received = items.PipelineApplyReward(rewards, deal.Placement);
        foreach (var chest in opened) received.AddRange(opener.Open(chest, deal.Placement));
        return new(EPurchase.Done, InventoryItemsService.Collapse(received), opened);
    }
}
