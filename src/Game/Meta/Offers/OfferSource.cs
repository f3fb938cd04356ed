using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers.Views;
using Corvane.Meta.Rewards.Sources;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Offers;

/// <summary>
/// Lists the running offers as places where the items that they are about can be had. They end soon, so they come before all other places.
/// </summary>
public sealed class OfferSource(OffersService offers, OfferScreens popups, PurchaseService purchases, LocalizationManager texts) : IItemSource
{
    public int Order => 0;

    public IEnumerable<ItemPlace> FindPlaces() => offers.GetActive().Select(offer => new ItemPlace(
        texts.GetLocalization(offers.GetFullData(offer).LocalizationKey),
        "items/offer",
        Palette.Orange,
        offers.GetDeals(offer).SkipWhile(deal => purchases.Check(deal) == EPurchase.SoldOut).SelectMany(static deal => deal.Rewards.Take(1)),
        _ => popups.Open(offer))
    {
        Until = offers.ActiveEndsAt(offer),
    });
}
