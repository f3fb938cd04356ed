/*
 * Turns the active offers of the service into the ShopOffer records that the shop draws. For each
 * offer, Show finds the next pack that can be bought and takes the price, star, break and product
 * from it, while GetGoods picks the rewards by the type of the offer's context. A money box
 * differs: its star and progress come from how full it is.
 */
using Corvane.Data.Records.Offers;
using Corvane.Engine;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Services.Ads;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Offers.Views.Shop;

/// <summary>Lists the offers from the table offers.json for the shop and the battle tab.</summary>
public sealed class TableShopOffers(
    OffersService offers, OfferScreens screens, RewardTiles tiles, PurchaseService purchases, RewardedBreaks breaks, LocalizationManager texts) : IShopOffers
{
    public Signal Changed => offers.Changed;

    public int Order => 0;

    public IEnumerable<ShopOffer> GetRunning()
    {
        offers.BringUpToDate();
        // Select is lazy: the update above runs at once, but each record is built when the caller
        // enumerates, and again on each new enumeration.
        return offers.GetActive().Select(Show);
    }

    private ShopOffer Show(IdleOfferInfo offer)
    {
        var (full, packs, deals) = (offers.GetFullData(offer), offers.GetPacks(offer), offers.GetDeals(offer));
        // The index serves both packs and deals, so the two lists must have the same order. If all
        // are sold out, FindIndex gives -1 and the first pack is used.
        var next = Math.Max(0, deals.ToList().FindIndex(deal => purchases.Check(deal) != EPurchase.SoldOut));
        // Null for offers other than a money box. Its progress is capped at 1, the value at which
        // the card's button turns green.
        var box = (offer.Context as CrystalMoneyBoxContext)?.DynamicRewardsState;
        return new(full.Id, texts.GetLocalization(full.LocalizationKey), GetGoods(offer, packs, next), purchases.GetPrice(deals[next]),
            box is null ? DiscountStar.Write(packs[next].Discount, texts) : OffersService.GetBoxPercent(box) is { } percent ? texts.Percent(percent) : "",
            offers.ActiveEndsAt(offer), offers.IsNew(offer), () => screens.Open(offer))
        {
            Product = deals[next].Product!,
            NeedsBreak = packs[next].NeedsBreak && !breaks.AreFree,
            Progress = box is null ? null : Math.Min(1, box.CurrentItem.Count / (float)OffersService.GetBoxSize(box)),
        };
    }

    /// <summary>
    /// The order of the cases matters: the contexts are tested before the pack's rewards. A pack
    /// without rewards gets a clock, because the card's look needs at least one entry. With two of
    /// seven steps sold out, a labyrinth shows 3/7.
    /// </summary>
    private IReadOnlyList<GoodsLook> GetGoods(IdleOfferInfo offer, IReadOnlyList<OfferPack> packs, int next) => offer.Context switch
    {
        // A labyrinth shows its last reward, to which all steps lead, and the reward of the next step.
        RewardsStateContext =>
            [tiles.LookOf(packs[^1].Rewards[0]), new("ui/gift", Palette.Green, $"{next + 1}/{packs.Count}"), tiles.LookOf(packs[next].Rewards[0])],
        CrystalMoneyBoxContext { DynamicRewardsState: var state } =>
            [tiles.LookOf(state.CurrentItem) with { Amount = $"{state.CurrentItem.Count}/{OffersService.GetBoxSize(state)}" }],
        _ when packs[next].Rewards.Count == 0 => [new("ui/time", Palette.Blue, "")],
        _ => [.. packs[next].Rewards.Select(tiles.LookOf)],
    };
}
