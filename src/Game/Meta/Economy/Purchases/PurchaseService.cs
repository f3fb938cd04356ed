using Corvane.Data;

namespace Corvane.Meta.Economy.Purchases;

/// <summary>
/// The only way to take something, for a price or for nothing: it draws, marks, pays and saves in one step, or does nothing at all.
/// </summary>
public sealed class PurchaseService(
    ShopConfig shop,
    PlayerRank rank,
    InventoryItemsService items,
    ChestGenerationService chests,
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

        // Whatever can fail comes before the mark.
        var price = GetPrice(deal);
        var rewards =
            items.GetUnpackItems(deal.Rewards.Where(item => item.InventoryType != EInventoryType.Chest).Concat(GetBonus(deal) is { } bonus ? [bonus] : []));
        var opened = deal.Rewards.Where(item => item.InventoryType == EInventoryType.Chest)
            .SelectMany(item => Enumerable.Range(0, item.Count).Select(_ => deal.DrawChest?.Invoke(item.SubType) ?? chests.GenerateChest(item.SubType)))
                .ToList();
        var received = InventoryItemsService.Collapse([.. rewards, .. items.GetUnpackItems(opened.SelectMany(static chest => chest.ActualRewards))]);
        if (price is not null && received.Find(item => !items.CanKeep(item)) is { } unknown)
            throw new InvalidOperationException($"Nobody can keep {unknown}, so it can't be sold.");
        chests.CountPrizes(opened);
        // Whoever hears of the grant already finds it counted.
        limits.Count(deal);
        deal.Grant?.Invoke();

        if (price is not null) items.TrySpend(price, deal.Placement);
        items.ApplyReward(received, deal.Placement);
        return new(EPurchase.Done, received, opened);
    }

    /// <summary>Pays a chest that was drawn before, so that the player gets what he was shown.</summary>
    /// <param name="grant">See <see cref="Deal.Grant"/>.</param>
    public Receipt Open(ChestData chest, string placement, Action? grant = null) =>
        Buy(new(placement, new InventoryItem(EInventoryType.Chest, 1, chest.TypeID)) { DrawChest = _ => chest, Grant = grant });
}
