/*
 * Yields a message per fault as the caller enumerates, first for single offers, then for pairs of
 * type and price sector, so one run can report several faults.
 */
using Corvane.Config;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Offers.Season;

/// <summary>Checks that the offers of season-offers.json have prices and main rewards, and that each slot has an offer of each type.</summary>
public sealed class SeasonOffersCheck(SeasonOffersGeneratorConfig config, ShopConfig shop) : IContentCheck
{
    public IEnumerable<string> FindFaults()
    {
        foreach (var offer in config.Configs)
        {
            // All is true for an empty list, so the count needs its own test.
            if (offer.ProductKeys.Count == 0 || !offer.ProductKeys.All(shop.PriceByShopProducts.ContainsKey))
                yield return $"season-offers.json: offer {offer.Id} has no price";
            // With 3 rewards, counts from 1 to 3 pass.
            if (offer.MainRewardCount < 1 || offer.MainRewardCount > offer.Rewards.Count)
                yield return $"season-offers.json: offer {offer.Id} has no main reward";
            // A null id passes; an id for which Find returns null is reported, because a null type
            // equals no offer's type.
            if (offer.MoreExpensiveId is { } next && config.Find(next)?.Type != offer.Type)
                yield return $"season-offers.json: offer {offer.Id} is followed by nothing of its kind";
        }
        // Sectors run from 0 to OfferCount - 1.
        foreach (var type in Enum.GetValues<ESeasonOfferType>())
            for (var sector = 0; sector < SeasonOffersController.OfferCount; sector++)
                if (!config.Configs.Any(offer => offer.Type == type && offer.PriceSector == sector))
                    yield return $"season-offers.json: slot {sector} has no offer of the kind {type}";
    }
}
