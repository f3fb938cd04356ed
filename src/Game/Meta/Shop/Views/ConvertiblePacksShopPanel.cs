/*
 * Offers the configured gold packs, with ConvertiblePack building both tiles and deals. Taking one
 * goes through a confirmation, and the receipt is shown only if the purchase is done.
 */
using Corvane.Data;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Shop.Views;

/// <summary>The shelf with packs of gold.</summary>
public sealed class ConvertiblePacksShopPanel(ShopConfig config, Checkout checkout) : GoodsSection
{
    public override int Order => 70;

    protected override string Name => "GOLD_TITLE";

    protected override string Picture => "items/soft-currency";

    protected override float TileHeight => 296;

    public override bool Helps(InventoryItem wanted) => wanted.InventoryType == EInventoryType.SoftCurrency;

    public override IEnumerable<InventoryItem> Goods => config.ConvertSoftItems.Select(static pack => pack.RewardItem);

    protected override IEnumerable<Goods> Describe() => config.ConvertSoftItems.Select(pack => ConvertiblePack.Of(pack, Palette.Orange, Texts));

    protected override async Task Take(int index)
    {
        // The tile's index is used directly, because Describe adds no tile of its own. A tile put
        // in front would need an offset here. "ShopConvert" stands in for a missing analytics key.
        var receipt = await checkout.AskAndBuy(ConvertiblePack.GetDeal(config.ConvertSoftItems[index], "ShopConvert"));
        if (receipt.IsDone) await checkout.Show(receipt);
    }
}
