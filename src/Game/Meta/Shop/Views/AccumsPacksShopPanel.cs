/*
 * Shows the daily free power as the first tile, followed by the configured packs in their order.
 * Describe builds the tiles and Take receives the index of the chosen one, so both have to agree
 * on that order. The free tile may cost a short break, while packs go through a confirmation. The
 * shelf is shown only while the news say that the player has power.
 */
using Corvane.Meta.Rewards;
using Corvane.Data;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop.Shelves;
using Corvane.Services.Ads;
using Corvane.Services.Analytics;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Shop.Views;

/// <summary>The shelf with batteries and accumulators: a free one each day, and packs for gems.</summary>
public sealed class AccumsPacksShopPanel(
    DailyPower power, ShopConfig config, ShopNews news, Checkout checkout, RewardedBreaks breaks, InventoryItemScreenService itemScreens,
    ItemCards cards, ItemPictures pictures, DateTimeService clock) : GoodsSection
{
    public override int Order => 60;

    public override bool IsShown => news.HasPower;

    protected override string Name => "POWER_TITLE";

    protected override string Picture => "items/battery";

    protected override float TileHeight => 288;

    public override bool Helps(InventoryItem wanted) => wanted.IsCurrency(ECustomCurrency.Battery) || wanted.IsCurrency(ECustomCurrency.Accumulator);

    public override IEnumerable<InventoryItem> Goods => config.AccumsItems.Select(static pack => pack.RewardItem);

    public override IEnumerable<InventoryItem> Gifts => power.HasBattery || power.HasAccumulator ? power.GetDeal().Rewards : [];

    protected override IEnumerable<Goods> Describe()
    {
        var free = power.GetDeal().Rewards[0];
        // The free tile is only switched off when nothing is left, not removed, so the packs keep
        // their indices. It then names the next midnight as the time of return.
        var isOff = !power.HasBattery && !power.HasAccumulator;
        return config.AccumsItems.Select(pack => ConvertiblePack.Of(pack, Palette.Of(ERarityType.Rare), Texts))
            .Prepend(new(new(pictures.Of(free), Palette.Yellow, ItemCards.CountOf(free, Texts), cards.NameOf(free)) { IsOff = isOff })
            {
                Back = isOff ? () => clock.Today.AddDays(1) : null,
                NeedsBreak = power.NeedsBreak,
                Product = power.NeedsBreak ? AdPlacement.ShopAdsAccum.AnalyticsName() : "",
            });
    }

    /// <summary>Adds a button that explains what batteries and accumulators are used for.</summary>
    protected override void OnAwake()
    {
        base.OnAwake();
        Object.Add(Parts.Button(
            Engine.Scene.Rect.At(984, 0, 70, 58),
            ButtonLook.Info with { Lip = 8 },
            () => itemScreens.ExplainAll([new(ECustomCurrency.Battery, 1), new(ECustomCurrency.Accumulator, 1)])));
        // The page can stay open over midnight, when the free battery is back.
        KeepTrue(Refresh, () => (power.HasBattery, power.HasAccumulator));
    }

    protected override async Task Take(int index)
    {
        // The break comes before the deal is made. If it isn't completed, nothing is granted.
        if (index == 0 && power.NeedsBreak && !await breaks.Take(AdPlacement.ShopAdsAccum)) return;
        // The free tile shifts the packs by one: tile 1 is AccumsItems[0], tile 3 is
        // AccumsItems[2]. The text "accum_convert" is used only for packs without an analytics key
        // of their own.
        var receipt = index == 0
            ? checkout.Buy(power.GetDeal())
            : await checkout.AskAndBuy(ConvertiblePack.GetDeal(config.AccumsItems[index - 1], "accum_convert"));
        // Runs after failed purchases too, and before the receipt is shown, so the tiles behind it
        // are already up to date.
        Refresh();
        if (receipt.IsDone) await checkout.Show(receipt);
    }
}
