using Corvane.Data;
using Corvane.Data.Records.Offers;

namespace Corvane.Meta.Offers.Predictors;

/// <summary>Conditions about the offers that the player got before, for the filters of season offers.</summary>
internal static class OfferPredictors
{
    /// <summary>Whether the season offer with this id was among those that came with the last regular change.</summary>
    public static bool LastRegenerateShowedAtConfigId(PredictorData data, string id) =>
        data.SeasonOffers.TimeAt.Exists(offer => offer.DateAt == data.SeasonOffers.LastReplaceDateTime && offer.GeneratorConfigId == id);

    /// <summary>Whether the hero was offered to the player, but not bought.</summary>
    public static bool ShowedOfferAndNotBoughtHeroId(PredictorData data, int id) => GetDeclinedHeroes(data).Contains(id);

    /// <summary>Narrows the heroes down to those that were offered to the player, but not bought.</summary>
    public static bool NewHeroShowedOfferAndNotBoughtCache(PredictorData data) => data.Allow(GetDeclinedHeroes(data));

    /// <summary>Whether the player collects cards for an epic hero whom he hasn't summoned yet, and who was offered to him, but not bought.</summary>
    public static bool RandomEpicHero01(PredictorData data) => data.Heroes.Any(hero =>
        hero is { Blocked: false, Found: false, Cards: > 0 } && data.GetRarity(hero) == ERarityType.Epic && GetDeclinedHeroes(data).Contains(hero.Id));

    /// <summary>Narrows the towers down to those that the player has bought in an offer of the kind <see cref="EOfferKind.LegendaryHot"/>.</summary>
    public static bool BoughtOfferHotVById(PredictorData data) =>
        data.Allow(data.Offers.Purchases.Select(static purchase => purchase.Context).OfType<LegendaryHotContext>().Select(static context => context.TowerId));

    /// <summary>Narrows the towers down to those that came in an offer of the kind <see cref="EOfferKind.LegendaryHot"/>, bought or not.</summary>
    public static bool ShowedOfferHotVById(PredictorData data) =>
        data.Allow(data.Offers.DisplayedOffersByMoments
            .Select(static moment => moment.Context)
            .OfType<LegendaryHotContext>()
            .Select(static context => context.TowerId));

    private static IEnumerable<int> GetDeclinedHeroes(PredictorData data) => data.Offers.DisplayedOffersByMoments.Select(static moment => moment.Context)
        .Except(data.Offers.Purchases.Select(static purchase => purchase.Context)).OfType<NewHeroRarityContext>().Select(static context => context.HeroId);
}
