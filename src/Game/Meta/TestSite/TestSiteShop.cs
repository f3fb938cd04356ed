using Corvane.Data;
using Corvane.Data.Records.TestSite;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui.Items;

namespace Corvane.Meta.TestSite;

/// <summary>The shop of the test site. The cards of two towers and a hero only come from here.</summary>
public sealed class TestSiteShop(
    TestSiteConfig config, TestSiteShopData data, TestSitePass pass, TestSiteTicketsService tickets, PurchaseLimits limits, LocalStorage storage) : INews
{
    public Signal Changed { get; } = new();

    public int Ready => 0;

    public int New => Supplies.Prepend(pass.PassDeal).Count(IsNew);

    /// <summary>What the player can buy a few times a week. Tickets are only sold while he has room for them.</summary>
    public IReadOnlyList<Deal> Supplies => [.. config.Supplies.Select(supply => new Deal("test_site_shop", supply.Reward)
    {
        Product = supply.Product, Ends = pass.EndTime, IsLeft = () => tickets.HasRoomFor(supply.Reward),
    })];

    /// <summary>What the player can buy with tester tokens.</summary>
    public IReadOnlyList<Deal> TokenDeals =>
    [
        .. config.TokenItems.Select(
            item => new Deal("test_site_convert", item.Reward) { Price = new(EInventoryType.TesterToken, item.Price), Ends = pass.EndTime }),
    ];

    /// <summary>How often the player can still buy this.</summary>
    public int GetLeft(Deal deal) => limits.GetLeft(deal);

    /// <summary>
    /// Whether the player can buy this, and hasn't looked at it this week. Always false for what costs tester tokens, because that never changes.
    /// </summary>
    public bool IsNew(Deal deal) => deal.Product is { } product && GetLeft(deal) > 0 && deal.IsLeft?.Invoke() != false
        && !(product == config.PassProduct ? data.HasPassViewed : data.MoneyItems.GetValueOrDefault(product)?.HasViewed ?? true);

    /// <summary>Begins a new week, in which the player hasn't looked at anything yet.</summary>
    public void Begin()
    {
        data.Reset();
        foreach (var supply in config.Supplies) data.MoneyItems[supply.Product] = new() { ProductName = supply.Product };
        Save();
    }

    public void MarkViewed(Deal deal)
    {
        if (!IsNew(deal)) return;
        if (deal.Product == config.PassProduct) data.HasPassViewed = true;
        else data.MoneyItems[deal.Product!].HasViewed = true;
        Save();
    }

    private void Save()
    {
        storage.Save(data);
        Changed.Raise();
    }
}
