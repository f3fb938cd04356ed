using Corvane.Data;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Shop.Shelves;

/// <summary>The packs of gems in the shop. They contain extra gems for players who haven't taken one for a long time.</summary>
public sealed class GemPacks(ShopConfig config, ShopStateData data, DateTimeService clock, LocalStorage storage)
{
    private const int DaysTillLastDiscount = 21, DaysTillDiscount = 28;

    public IReadOnlyList<GemShopItem> Packs => config.GemPacksItems;

    /// <summary>Whether all packs contain extra gems now. The first purchase ends that.</summary>
    public bool HasExtraOnce => data.LastGemPurchaseKey.Length == 0 || IsBack(DaysTillDiscount);

    /// <summary>Whether the pack contains extra gems now. The last pack does more often than the others.</summary>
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
