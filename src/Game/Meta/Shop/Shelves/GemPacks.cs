using Corvane.Data;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Shop.Shelves;

public enum EGemPurchaseState
{
    Default = 0,

    /// <summary>Tells by how much it is better than the smaller ones.</summary>
    Action = 1,

    /// <summary>Holds more than usual.</summary>
    Discount = 2,
}

/// <summary>Packs of gems. Who has long taken none finds more in them.</summary>
public sealed class GemPacks(ShopConfig config, ShopStateData data, DateTimeService clock, LocalStorage storage)
{
    private const int DaysTillLastDiscount = 21, DaysTillDiscount = 28;

    public IReadOnlyList<GemShopItem> Packs => config.GemPacksItems;

    /// <summary>The next pack has its extra, whichever it is. Those behind it have not.</summary>
    public bool HasExtraOnce => Packs.Any(pack => !pack.IsCanAction && GetState(pack) == EGemPurchaseState.Discount);

    public EGemPurchaseState GetState(GemShopItem pack)
    {
        var (last, days) = (Packs[^1], (clock.Now - DateTimeService.Read(data.LastGemPurchaseDate)).Days);
        if (data.LastGemPurchaseKey.Length == 0 || days >= DaysTillDiscount) return EGemPurchaseState.Discount;
        if (!pack.IsCanAction) return EGemPurchaseState.Default;
        var hadLast = data.LastGemPurchaseKey == last.DefaultProduct || data.LastGemPurchaseKey == last.DiscountProduct;
        return pack == last && (!hadLast || days >= DaysTillLastDiscount) ? EGemPurchaseState.Discount : EGemPurchaseState.Action;
    }

    public Deal GetDeal(GemShopItem pack)
    {
        var (product, count) = GetState(pack) == EGemPurchaseState.Discount
            ? (pack.DiscountProduct, pack.DiscountRewardCount)
            : (pack.DefaultProduct, pack.DefaultRewardCount);
        return new("gem_pack", new InventoryItem(EInventoryType.HardCurrency, count))
        {
            Product = product,
            Grant = () =>
            {
                (data.LastGemPurchaseDate, data.LastGemPurchaseKey) = (clock.Now.Ticks, product);
                data.TellChange();
                storage.Save(data);
            },
        };
    }
}
