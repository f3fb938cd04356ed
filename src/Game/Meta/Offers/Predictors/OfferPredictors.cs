using Corvane.Data;
using Corvane.Data.Records.Offers;

namespace Corvane.Meta.Offers.Predictors;

/// <summary>What the player was offered before, and what he made of it.</summary>
internal static class OfferPredictors
{
    /// <summary>The offer is among the last that were made together.</summary>
    public static bool LastRegenerateShowedAtConfigId(PredictorData data, string id) =>
        data.SeasonOffers.TimeAt.Exists(offer => offer.DateAt == data.SeasonOffers.LastReplaceDateTime && offer.GeneratorConfigId == id);

    public static bool ShowedOfferAndNotBoughtHeroId(PredictorData data, int id) => GetDeclinedHeroes(data).Contains(id);

    /// <summary>Narrows the heroes down to those that the player was offered and didn't take.</summary>
    public static bool NewHeroShowedOfferAndNotBoughtCache(PredictorData data) => data.Allow(GetDeclinedHeroes(data));

    /// <summary>He collects cards of an epic hero, whom he was offered and didn't take.</summary>
    public static bool RandomEpicHero01(PredictorData data) => data.Heroes.Any(hero =>
        hero is { Blocked: false, Found: false, Cards: > 0 } && data.GetRarity(hero) == ERarityType.Epic && GetDeclinedHeroes(data).Contains(hero.Id));

    /// <summary>Narrows the towers down to those that he took as hot legends.</summary>
    public static bool BoughtOfferHotVById(PredictorData data) =>
        data.Allow(data.Offers.Purchases.Select(static purchase => purchase.Context).OfType<LegendaryHotContext>().Select(static context => context.TowerId));

    /// <summary>Narrows the towers down to those that he was offered as hot legends.</summary>
    public static bool ShowedOfferHotVById(PredictorData data) =>
        data.Allow(data.Offers.DisplayedOffersByMoments
            .Select(static moment => moment.Context)
            .OfType<LegendaryHotContext>()
            .Select(static context => context.TowerId));

    private static IEnumerable<int> GetDeclinedHeroes(PredictorData data) => data.Offers.DisplayedOffersByMoments.Select(static moment => moment.Context)
        .Except(data.Offers.Purchases.Select(static purchase => purchase.Context)).OfType<NewHeroRarityContext>().Select(static context => context.HeroId);
}
