using Corvane.Data;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy.Purchases;

/// <summary>Limits how often a product can be bought. The periods of all limits are counted from the first day of the first season.</summary>
public sealed class PurchaseLimits(ShopConfig shop, PurchasesData data, DateTimeService clock, LocalStorage storage)
{
    /// <summary>How many days purchases of an offer are remembered. No offer runs longer.</summary>
    internal const int DaysOfOffers = 28;

    /// <summary>The number of days since the first season began.</summary>
    private int Today => (clock.Today - DateTimeService.FirstDay).Days;

    /// <summary>Returns how many more times the deal can be made now.</summary>
    public int GetLeft(Deal deal)
    {
        if (deal.Product is null) return int.MaxValue;
        var limit = shop.PriceByShopProducts[deal.Product].Limit;
        return Math.Max(limit.Count - GetUsed(KeyOf(deal, limit), limit), 0);
    }

    /// <summary>Returns how long it takes until the product's limit is reset. Null if it never is.</summary>
    public TimeSpan? GetWait(string product) => shop.PriceByShopProducts[product].Limit is { Days: > 0 and var days }
        ? DateTimeService.FirstDay.AddDays((PeriodOf(Today, days) + 1) * days) - clock.Now
        : null;

    /// <summary>Returns the number of the product's present period. It changes whenever the limit is reset.</summary>
    public int GetPeriod(string product) => PeriodOf(Today, shop.PriceByShopProducts[product].Limit.Days);

    /// <summary>Counts a purchase of the deal towards its limit.</summary>
    internal void Count(Deal deal)
    {
        if (deal.Product is null) return;
        var limit = shop.PriceByShopProducts[deal.Product].Limit;
        var key = KeyOf(deal, limit);
        var used = GetUsed(key, limit);
        data.Counts[key] = new(used > 0 ? Math.Max(data.Counts[key].Day, Today) : Today, used + 1);
        foreach (var (old, last) in data.Counts.ToArray())
            if (last.Day < Today - DaysOfOffers && !shop.PriceByShopProducts.ContainsKey(old)) data.Counts.Remove(old);
        storage.Save(data);
    }

    private static int PeriodOf(int day, int days) => (int)Math.Floor(day / (double)days);

    private int GetUsed(string key, ProductLimit limit)
    {
        if (!data.Counts.TryGetValue(key, out var last)) return 0;
        if (limit.Days == 0) return last.Count;
        return PeriodOf(last.Day, limit.Days) != PeriodOf(Today, limit.Days) && clock.IsBack(last.Day, Today) ? 0 : last.Count;
    }

    /// <summary>
    /// Returns the key under which purchases of the deal are counted. An offer that is reset with each period is counted without its product, because
    /// the product can change with the price.
    /// </summary>
    private string KeyOf(Deal deal, ProductLimit limit)
    {
        var product = shop.GemPacksItems.FirstOrDefault(pack => pack.DiscountProduct == deal.Product)?.DefaultProduct ?? deal.Product!;
        if (deal.Appearance is null) return product;
        return limit.Days > 0 ? deal.Appearance : $"{product} {deal.Appearance}";
    }
}
