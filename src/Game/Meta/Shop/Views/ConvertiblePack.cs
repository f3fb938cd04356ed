/*
 * Turns a configured exchange pack into the tile that a shelf displays and into the deal that the
 * checkout buys. Both take reward and price from the same pack, so they agree.
 */
using Corvane.Data;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Shop.Views;

/// <summary>Describes packs in which one currency is bought with another, without a limit.</summary>
internal static class ConvertiblePack
{
    public static Goods Of(ShopConvertItem pack, Tones tones, LocalizationManager texts)
    {
        // The float factor keeps the fraction until rounding. A price of 450 against a comparison
        // price of 500 gives 100 - 90 = 10 percent. At 0 or below there is no badge.
        var saved = 100 - (int)Math.Round(100f * pack.PriceItem.Count / pack.FakePriceItem.Count);
        var count = pack.RewardItem.InventoryType == EInventoryType.SoftCurrency
            ? texts.Amount(pack.RewardItem.Count)
            : ItemCards.CountOf(pack.RewardItem, texts);
        return new(new(pack.Icon, tones, count, texts.GetLocalization(pack.ItemNameKey)), pack.PriceItem)
        {
            Product = pack.PriceAnalyticsKey, Badge = saved > 0 ? texts.Discount(saved) : "",
        };
    }

    public static Deal GetDeal(ShopConvertItem pack, string placement) =>
        new(pack.PriceAnalyticsKey.Length > 0 ? pack.PriceAnalyticsKey : placement, pack.RewardItem) { Price = pack.PriceItem };
}
