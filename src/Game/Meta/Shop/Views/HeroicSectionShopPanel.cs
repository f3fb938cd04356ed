/*
 * Offers one tile for each pack in packs.Packs. The base class calls Describe to count the tiles
 * and again on each Refresh, and passes a tapped tile's position to Take. That position is also
 * the pack's index, so GetDeal leads from the tile to the right deal. PurchaseLimits decides what
 * is left and when the season ends, and CardUpgrades decides whether a hero is closed.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop.Shelves;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Shop.Views;

/// <summary>The shelf with cards of heroes, which change each season.</summary>
public sealed class HeroicSectionShopPanel(
    HeroPacks packs, PurchaseService purchases, PurchaseLimits limits, Checkout checkout, CardUpgrades upgrades, HeroesConfig heroes,
    DescriptorCardSource sources, ItemCards cards, ItemPictures pictures, Countdown season, DateTimeService clock) : GoodsSection
{
    public override int Order => 50;

    public override IEnumerable<InventoryItem> Goods =>
        Enumerable.Range(0, packs.Packs.Count).Select(packs.GetDeal).Where(deal => limits.GetLeft(deal) > 0).SelectMany(static deal => deal.Rewards);

    protected override string Name => "HEROES_TITLE";

    protected override string Picture => "ui/hero";

    protected override float TileHeight => 296;

    protected override IEnumerable<Goods> Describe() => Enumerable.Range(0, packs.Packs.Count).Select(i =>
    {
        var deal = packs.GetDeal(i);
        var (item, left) = (deal.Rewards[0], limits.GetLeft(deal));
        var hero = heroes.GetConfigByHeroId(item.SubType);
        var isClosed = upgrades.GetState(hero).Blocked;
        return new Goods(
            new(pictures.Of(item), cards.TonesOf(item), ItemCards.CountOf(item, Texts), cards.NameOf(item))
            {
                IsOff = left == 0 || isClosed,
                CompletesLevel = upgrades.Completes(item),
            },
            purchases.GetPrice(deal))
        {
            // A closed hero shows where its card comes from instead of the stock. An open pack
            // with 0 left has neither text, and as Back isn't set, its tile shows the check mark.
            Product = deal.Product!,
            Badge = left > 0 && !isClosed ? Texts.GetLocalization("STOCK_LEFT", "Shop").With(left).ToUpper(Texts) : "",
            Lock = isClosed ? sources.GetSource(hero, upgrades.GetState(hero)) : "",
        };
    });

    protected override void OnAwake()
    {
        base.OnAwake();
        // The first pack's wait stands for the whole shelf, so there must be at least one pack and
        // it must have a wait.
        season.Until = () => clock.Now + limits.GetWait(packs.Packs[0].DefaultProduct)!.Value;
        season.Expired += Refresh;
        Object.Add(Parts.Picture(Rect.At(830, 24, 46, 46), "ui/time"));
        Object.Add(new SceneObject("Season", Rect.At(880, 20, 170, 52)) { season });
    }

    protected override async Task Take(int index)
    {
        var receipt = await checkout.AskAndBuy(packs.GetDeal(index));
        // Updates the stock before the receipt is shown. The base class refreshes again only after
        // that.
        Refresh();
        if (receipt.IsDone) await checkout.Show(receipt);
    }
}
