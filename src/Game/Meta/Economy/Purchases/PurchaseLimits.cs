using Corvane.Data;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy.Purchases;

/// <summary>Counts how often a product was taken. Its periods begin together, with the first day of the first season.</summary>
public sealed class PurchaseLimits(ShopConfig shop, PurchasesData data, DateTimeService clock, LocalStorage storage)
{
    /// <summary>An offer can run for so long. Then it is forgotten who has taken it.</summary>
    internal const int DaysOfOffers = 28;

    private int Today => (clock.Today - DateTimeService.FirstDay).Days;

    /// <summary>How often the deal can still be made now.</summary>
    public int GetLeft(Deal deal)
    {
        if (deal.Product is null) return int.MaxValue;
        var limit = shop.PriceByShopProducts[deal.Product].Limit;
        return Math.Max(limit.Count - GetUsed(KeyOf(deal, limit), limit), 0);
    }

    /// <summary>When everything of the product is back, or nothing if it never is.</summary>
    public TimeSpan? GetWait(string product) => shop.PriceByShopProducts[product].Limit is { Days: > 0 and var days }
        ? DateTimeService.FirstDay.AddDays((PeriodOf(Today, days) + 1) * days) - clock.Now
        : null;

    /// <summary>Changes whenever the product comes back.</summary>
    public int GetPeriod(string product) => PeriodOf(Today, shop.PriceByShopProducts[product].Limit.Days);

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

    /// <summary>Products that appear anew with a period count by the offer alone, for it may change its price.</summary>
    private string KeyOf(Deal deal, ProductLimit limit)
    {
        var product = shop.GemPacksItems.FirstOrDefault(pack => pack.DiscountProduct == deal.Product)?.DefaultProduct ?? deal.Product!;
        if (deal.Appearance is null) return product;
        return limit.Days > 0 ? deal.Appearance : $"{product} {deal.Appearance}";
    }
}
