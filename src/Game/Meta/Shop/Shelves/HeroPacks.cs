/*
 * Picks one hero for each pack of the config and saves the picks with the season's number. Picks
 * and packs are matched by index, so GetDeal relies on BringUpToDate having filled the list.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Shop.Shelves;

/// <summary>The packs of hero cards in the shop, one for each rarity. Their heroes are drawn anew each season.</summary>
public sealed class HeroPacks(
    ShopConfig config, HeroesConfig heroes, ShopStateData data, PurchaseLimits limits, LocalStorage storage, Random random) : IUpToDate
{
    public IReadOnlyList<HeroShopItem> Packs => config.HeroesItems;

    /// <summary>The number of the season, which changes when the packs' limits are reset.</summary>
    private int Season => limits.GetPeriod(Packs[0].DefaultProduct);

    public void BringUpToDate()
    {
        // A differing number of packs also forces a new draw, even within a season, since each
        // index needs its hero.
        if (data.RegeneratedLastBpId == Season && data.HeroItemsData.Count == Packs.Count) return;
        var last = data.HeroItemsData.Select(static item => item.HeroId).ToHashSet();
        var drawn = new List<HeroShopItemData>();
        foreach (var pack in Packs)
        {
            var all = heroes.Heroes.Where(hero => heroes.CanRandomHeroInRewards(hero.Id) && hero.RarityType == (ERarityType)pack.RewardItem.SubType)
                .Select(static hero => hero.Id).ToList();
            var others = all.Where(id => drawn.TrueForAll(item => item.HeroId != id)).ToList();
            var fresh = others.Where(id => !last.Contains(id)).ToList();
            // Prefers heroes that are neither in an earlier pack nor in the last draw. From 1, 2
            // and 3, with 1 already drawn and 2 in the last draw, it takes 3. If 3 was there too,
            // it picks 2 or 3, and it repeats a drawn hero only when no other is left.
            drawn.Add(new() { HeroId = random.RandomElement(fresh.Count > 0 ? fresh : others.Count > 0 ? others : all) });
        }
        (data.HeroItemsData, data.RegeneratedLastBpId) = (drawn, Season);
        storage.Save(data);
    }

    public Deal GetDeal(int index) =>
        new("hero_pack", new InventoryItem(EInventoryType.HeroCard, Packs[index].RewardItem.Count, data.HeroItemsData[index].HeroId))
        {
            Product = Packs[index].DefaultProduct,
        };
}
