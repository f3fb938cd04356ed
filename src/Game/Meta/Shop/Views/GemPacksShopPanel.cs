using Corvane.Data;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop.Shelves;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Shop.Views;

public sealed class GemPacksShopPanel(GemPacks packs, PurchaseService purchases, PurchaseLimits limits, Checkout checkout, DateTimeService clock) : GoodsSection
{
    public override int Order => 20;

    protected override string Name => "GEMS_TITLE";

    protected override string Picture => "items/hard-currency";

    protected override float TileHeight => 232;

    public override bool Helps(InventoryItem missing) => missing.InventoryType == EInventoryType.HardCurrency;

    protected override IEnumerable<Goods> Describe() => packs.Packs.Select(pack =>
    {
        var deal = packs.GetDeal(pack);
        var isOff = limits.GetLeft(deal) == 0;
        return new Goods(
            new(pack.Icon, Palette.Of(ERarityType.Rare), TextDischargeFormatter.GetFormattedCurrencyText(deal.Rewards[0].Count)) { IsOff = isOff }, purchases.GetPrice(deal))
        {
            Back = isOff ? clock.Now + limits.GetWait(deal.Product!) : null,
            Badge = !isOff && packs.GetState(pack) == EGemPurchaseState.Action && pack.ActionPercentText > 0 ? $"+{pack.ActionPercentText}%" : "",
        };
    });

    protected override async Task Take(int index)
    {
        var deal = packs.GetDeal(packs.Packs[index]);
        var receipt = purchases.GetPrice(deal) is null ? checkout.Buy(deal) : await checkout.AskAndBuy(deal);
        Refresh();
        if (receipt.IsDone) await checkout.Show(receipt);
    }
}
