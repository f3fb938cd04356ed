/*
 * Turns each season offer of the controller into a ShopOffer with its title, tiles, price, end and
 * a callback for its popup, so that the views which list offers need to know nothing about
 * seasons.
 */
using Corvane.Data.Records.Offers;
using Corvane.Engine;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Meta.Offers.Views.Shop;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Offers.Season.Views;

/// <summary>Lists the season offers for the shop's page of offers.</summary>
public sealed class SeasonShopOffers(
    SeasonOffersController offers,
    SeasonRewards rewards,
    SeasonOfferScreens screens,
    RewardTiles tiles,
    PurchaseService purchases,
    LocalizationManager texts) : IShopOffers
{
    public Signal Changed => offers.Changed;

    /// <summary>
    /// OfferSwapperUi sorts the kinds by this number, highest first.
    /// </summary>
    public int Order => 10;

    /// <summary>
    /// Select is lazy, so each enumeration builds the entries anew, with the price and the IsNew
    /// state of that moment.
    /// </summary>
    public IEnumerable<ShopOffer> GetRunning() => offers.Offers.Select(Show);

    private ShopOffer Show(SeasonOfferTimeAt offer)
    {
        var (config, deal) = (offers.GetConfig(offer), offers.GetDeal(offer));
        return new(
            config.Id,
            texts.GetLocalization(config.TitleKey),
            [.. rewards.GetPromised(offer).Select(tiles.LookOf)],
            purchases.GetPrice(deal),
            DiscountStar.Write(config.DiscountRate, texts),
            offers.EndsAt,
            offers.IsNew(offer),
            () => screens.Open(offer))
        {
            Product = deal.Product!,
        };
    }
}
