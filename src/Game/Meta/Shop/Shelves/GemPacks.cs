using Corvane.Data;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Shop.Shelves;

/// <summary>Packs of gems. Who has long taken none finds more in them.</summary>
public sealed class GemPacks(ShopConfig config, ShopStateData data, DateTimeService clock, LocalStorage storage)
{
    private const int DaysTillLastDiscount = 21, DaysTillDiscount = 28;

    public IReadOnlyList<GemShopItem> Packs => config.GemPacksItems;

    /// <summary>The next pack has its extra, whichever it is. Those behind it have not.</summary>
    public bool HasExtraOnce => data.LastGemPurchaseKey.Length == 0 || IsBack(DaysTillDiscount);

    /// <summary>Whether it holds more than usual. The last pack does nearly always.</summary>
    public bool HasExtra(GemShopItem pack)
    {
        if (HasExtraOnce) return true;
        var hadIt = data.LastGemPurchaseKey == pack.DefaultProduct || data.LastGemPurchaseKey == pack.DiscountProduct;
        return pack == Packs[^1] && (!hadIt || IsBack(DaysTillLastDiscount));
    }

    public Deal GetDeal(GemShopItem pack)
    {
        var (product, count) = HasExtra(pack)
            ? (pack.DiscountProduct, pack.DiscountRewardCount)
            : (pack.DefaultProduct, pack.DefaultRewardCount);
        return new("gem_pack", new InventoryItem(EInventoryType.HardCurrency, count))
        {
            Product = product,
            Grant = () =>
            {
                (data.LastGemPurchaseDate, data.LastGemPurchaseKey) = (clock.Now.Ticks, product);
                data.Changed.Raise();
                storage.Save(data);
            },
        };
    }

    private bool IsBack(int days) => clock.IsBack(DateTimeService.Read(data.LastGemPurchaseDate), clock.Now, TimeSpan.FromDays(days));
}
