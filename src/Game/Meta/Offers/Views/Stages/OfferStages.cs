/*
 * Maps the id of an offer to a function that builds its stage, so each call of Create gives a new
 * stage with the rewards passed in. Several ids can share a kind of stage. A new offer needs an
 * entry here.
 */
using Corvane.Meta.Offers.Views.Frame;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>Knows the stage of each offer of the kind <see cref="EOfferKind.Pack"/>, by the offer's id.</summary>
public static class OfferStages
{
    private static readonly Dictionary<string, Func<IReadOnlyList<GoodsLook>, OfferStage>> Stages = new()
    {
        ["AccumulatorPackV1"] = static goods => new PowerStage(goods),
        ["AccumulatorPackV2"] = static goods => new PowerStage(goods),
        ["AccumulatorPackV3"] = static goods => new PowerStage(goods),
        ["PremiumOfferV1"] = static goods => new BeachStage(goods),
        ["PremiumOfferV2"] = static goods => new BeachStage(goods),
        ["NoAds"] = static goods => new SleepStage(goods),
        ["TalentTokensPack"] = static goods => new NightStage(goods),
        ["PackStepToGreatness"] = static goods => new StepsStage(goods),
        ["PackUltraBenefit"] = static goods => new BasketStage(goods),
        ["PackLostTreasure"] = static goods => new AtticStage(goods),
        ["PackBountyAuction"] = static goods => new BountyStage(goods),
    };

    public static bool Exists(string id) => Stages.ContainsKey(id);

    /// <summary>
    /// Throws a KeyNotFoundException for an id without an entry, so ask Exists first. The match is
    /// case-sensitive.
    /// </summary>
    public static OfferStage Create(string id, IReadOnlyList<GoodsLook> goods) => Stages[id](goods);
}
