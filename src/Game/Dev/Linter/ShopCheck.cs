/*
 * Compares the price lists, packs, trader goods and passes with one another, and reports each
 * mismatch as a sentence that starts with the table to mend. FindFaults is an iterator, so a check
 * runs only when the caller asks for its next fault. It only reads the configs, and the checks
 * don't depend on one another.
 */
using Corvane.Config;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Passes;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Summon;

namespace Corvane.Dev.Linter;

/// <summary>Checks that everything in the shop can be sold.</summary>
public sealed class ShopCheck(
    ShopConfig shop, RandomProductConfig trader, SummonConfig summon, BattlePassConfigs battlePass, ChampionsPassConfigs championsPass) : IContentCheck
{
    /// <summary>
    /// Limits up to this length aren't compared with the season. If a season lasts 28 days, limits
    /// of 7 and 28 days pass, while one of 30 is a fault.
    /// </summary>
    private const int DaysInWeek = 7;

    public IEnumerable<string> FindFaults()
    {
        BattlePassItem[] passes = [shop.BattlePassItem, shop.ChampionsBattlePassItem, shop.ChampionsPlusBattlePassItem, shop.PremiumStatusItem];
        // A product without a price is reported once for each place that names it, as duplicates
        // aren't removed.
        foreach (var (place, product) in shop.GemPacksItems.SelectMany(static pack => (string[])[pack.DefaultProduct, pack.DiscountProduct])
            .Concat(shop.HeroesItems.Select(static pack => pack.DefaultProduct))
                .Concat(passes.Select(static pass => pass.Product))
                .Select(static product => ("shop.json", product))
                .Append(("battle-pass.json: SkipLevelsShopProduct.ProductName", battlePass.SkipLevelsShopProduct.ProductName))
                .Append(("champions-pass.json: SkipLevelsShopProduct.ProductName", championsPass.SkipLevelsShopProduct.ProductName)))
            if (!shop.PriceByShopProducts.ContainsKey(product)) yield return $"{place}: {product} is on no price list";
        foreach (var pack in shop.ConvertSoftItems.Concat(shop.AccumsItems))
            if (pack.PriceItem.Count < 1 || pack.RewardItem.Count < 1) yield return $"shop.json: {pack.ItemNameKey} costs or holds nothing";
        // The index starts at 0, so the first row is rank 1. The length needs its own test, as
        // Exists finds nothing in an empty row.
        foreach (var (i, row) in trader.RankedProducts.Index())
            if (row.Length == 0 || Array.Exists(row, static product => product.Count < 1)) yield return $"trader.json: the goods for rank {i + 1} are empty";
        foreach (var (i, row) in trader.RankedGifts.Index())
            if (row.Length == 0 || Array.Exists(row, static gift => gift.Item.Count < 1)) yield return $"trader.json: the gifts for rank {i + 1} are empty";
        if (championsPass.SeasonDaysLength != battlePass.SeasonDaysLength)
            yield return "champions-pass.json: its season isn't as long as that of battle-pass.json";
        // What is sold once a season has to come back with the next season.
        foreach (var (product, offer) in shop.PriceByShopProducts)
            if (offer.Limit.Days > DaysInWeek && offer.Limit.Days != battlePass.SeasonDaysLength)
                yield return $"shop.json: {product} comes back every {offer.Limit.Days} days, but a season lasts {battlePass.SeasonDaysLength}";
        // With 50 and 10 nothing remains, so the last mark is the end. With 45 and 10, 5 remain
        // and the row is reported.
        if (summon.BestEvery % summon.BetterEvery != 0) yield return "summon.json: the marks of the bar don't reach its end";
    }
}
