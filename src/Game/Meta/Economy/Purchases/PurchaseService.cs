using Corvane.Data;

namespace Corvane.Meta.Economy.Purchases;

/// <summary>
/// Makes purchases, also free ones: pays the price, draws and gives the items, and counts the purchase, all in one step. If that isn't possible,
/// nothing happens.
/// </summary>
public sealed class PurchaseService(
    ShopConfig shop,
    PlayerRank rank,
    InventoryItemsService items,
    ChestGenerationService chests,
    PurchaseLimits limits,
    DateTimeService clock)
{
    /// <summary>Returns the deal's price. Null if it is free.</summary>
    public InventoryItem? GetPrice(Deal deal) => deal.Product is null ? deal.Price : shop.PriceByShopProducts[deal.Product].Price;

    /// <summary>Returns the medals that come on top of the purchase. Null if there are none, or the player can't get medals yet.</summary>
    public InventoryItem? GetBonus(Deal deal) => rank.HasMedals && deal.Product is not null ? shop.PriceByShopProducts[deal.Product].Reward : null;

    /// <summary>Returns what <see cref="Buy"/> would answer now, without buying.</summary>
    public EPurchase Check(Deal deal)
    {
        if (limits.GetLeft(deal) < 1 || deal.IsLeft?.Invoke() == false || clock.Now >= deal.Ends) return EPurchase.SoldOut;
        return GetPrice(deal) is { } price && !items.HasItem(price) ? EPurchase.TooDear : EPurchase.Done;
    }

    /// <summary>Makes the purchase. If it isn't possible, nothing is paid, and the receipt says why.</summary>
    public Receipt Buy(Deal deal)
    {
        if (Check(deal) is not EPurchase.Done and var refusal) return Receipt.Refuse(refusal);

        // Everything that can throw comes before the purchase is counted.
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
        // The purchase is counted first, so that listeners of the grant already see the new count.
        limits.Count(deal);
        deal.Grant?.Invoke();

        if (price is not null) items.TrySpend(price, deal.Placement);
        items.ApplyReward(received, deal.Placement);
        return new(EPurchase.Done, received, opened);
    }

    /// <summary>Gives the player a chest for free whose contents were drawn and shown before.</summary>
    /// <param name="grant">Called during the purchase; see <see cref="Deal.Grant"/>.</param>
    public Receipt Open(ChestData chest, string placement, Action? grant = null) =>
        Buy(new(placement, new InventoryItem(EInventoryType.Chest, 1, chest.TypeID)) { DrawChest = _ => chest, Grant = grant });
}
