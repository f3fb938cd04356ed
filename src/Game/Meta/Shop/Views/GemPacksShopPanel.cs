/*
 * Shows the gem packs with their price, bonus and limit, and sells them. Describe and Take both go
 * by the order of packs.Packs, so an index means the same pack in both. A null price marks a free
 * pack, which is taken without the checkout's confirmation, while a used-up pack stays visible but
 * switched off until its wait is over.
 */
using Corvane.Data;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop.Shelves;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Shop.Views;

/// <summary>The shelf with packs of gems.</summary>
public sealed class GemPacksShopPanel(GemPacks packs, PurchaseService purchases, PurchaseLimits limits, Checkout checkout, DateTimeService clock) : GoodsSection
{
    public override int Order => 20;

    protected override string Name => "GEMS_TITLE";

    protected override string Picture => "items/hard-currency";

    protected override float TileHeight => 232;

    protected override string Note => packs.HasExtraOnce ? Text("GEMS_EXTRA") : "";

    public override bool Helps(InventoryItem wanted) => wanted.InventoryType == EInventoryType.HardCurrency;

    /// <summary>
    /// Packs whose limit is used up are left out here, although Describe still shows their tiles.
    /// </summary>
    public override IEnumerable<InventoryItem> Goods =>
        packs.Packs.Select(packs.GetDeal).Where(deal => limits.GetLeft(deal) > 0).SelectMany(static deal => deal.Rewards);

    protected override IEnumerable<Goods> Describe() => packs.Packs.Select(pack =>
    {
        var deal = packs.GetDeal(pack);
        var (price, isOff) = (purchases.GetPrice(deal), limits.GetLeft(deal) == 0);
        // The bonus in percent, with integer division: 180 gems instead of 120 give 100 * 180 /
        // 120 - 100 = 50. It is 0 for a pack that is off, which hides the badge and the old count.
        var more = !isOff && packs.HasExtra(pack) ? 100 * pack.DiscountRewardCount / pack.DefaultRewardCount - 100 : 0;
        return new Goods(
            new(
                pack.Icon,
                price is null ? Palette.Yellow : Palette.Of(ERarityType.Rare),
                // Whether the pack has a bonus when it is back is decided only then.
                Texts.Amount(isOff ? pack.DefaultRewardCount : deal.Rewards[0].Count))
            {
                IsOff = isOff, OldCount = more > 0 ? Texts.Amount(pack.DefaultRewardCount) : "",
            },
            price)
        {
            Back = isOff ? () => clock.Now + limits.GetWait(deal.Product!)!.Value : null,
            Badge = more > 0 ? "+" + Texts.Percent(more) : "",
            Product = deal.Product!,
        };
    });

    protected override async Task Take(int index)
    {
        // A free pack is easily taken without a thought, and with it the bonus of all others.
        var deal = packs.GetDeal(packs.Packs[index]);
        // The cheap checks come first, so the question appears only when a one-time bonus is at
        // stake and the pack is free. If the player declines, the bonus is kept.
        if (packs.HasExtraOnce
            && purchases.GetPrice(deal) is null
            && !await checkout.Ask(Text(Name), Note, Texts.GetLocalization("BOX_TAKE", "Offers").With(deal.Rewards[0].Count))) return;
        var receipt = purchases.GetPrice(deal) is null ? checkout.Buy(deal) : await checkout.AskAndBuy(deal);
        // One purchase can change several tiles, since the bonus and the limits may be different
        // now, so the whole shelf is described again before the receipt appears.
        Refresh();
        if (receipt.IsDone) await checkout.Show(receipt);
    }
}
