using Corvane.Data;
using Corvane.Data.Records.TestSite;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui.Items;

namespace Corvane.Meta.TestSite;

/// <summary>The shop of the test site. Two towers and one hero have their cards from here.</summary>
public sealed class TestSiteShop(
    TestSiteConfig config, TestSiteShopData data, TestSitePass pass, TestSiteTicketsService tickets, PurchaseLimits limits, LocalStorage storage) : INews
{
    public Signal Changed { get; } = new();

    public int Ready => 0;

    /// <summary>What the player hasn't looked at this week.</summary>
    public int New => data.NotViewedItemsCount;

    /// <summary>Tickets wait until the player has room for them.</summary>
    public IReadOnlyList<Deal> Supplies => [.. config.Supplies.Select(supply => new Deal("test_site_shop", supply.Reward)
    {
        Product = supply.Product, Ends = pass.EndTime, IsLeft = () => tickets.HasRoomFor(supply.Reward),
    })];

    public IReadOnlyList<Deal> TokenDeals =>
    [
        .. config.TokenItems.Select(
            item => new Deal("test_site_convert", item.Reward) { Price = new(EInventoryType.TesterToken, item.Price), Ends = pass.EndTime }),
    ];

    public int GetLeft(Deal deal) => limits.GetLeft(deal);

    public void Begin()
    {
        data.Reset();
        foreach (var supply in config.Supplies) data.MoneyItems[supply.Product] = new() { ProductName = supply.Product };
        Save();
    }

    /// <summary>The player has seen all that is there.</summary>
    public void MarkViewed()
    {
        if (New == 0) return;
        data.HasPassViewed = true;
        foreach (var item in data.MoneyItems.Values) item.HasViewed = true;
        Save();
    }

    private void Save()
    {
        storage.Save(data);
        Changed.Raise();
    }
}
