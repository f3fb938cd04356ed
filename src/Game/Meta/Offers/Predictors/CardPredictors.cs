using Corvane.Data;

namespace Corvane.Meta.Offers.Predictors;

/// <summary>
/// About the player's cards and his rank. Some only narrow down the cards and answer yes; a later one in the chain, such as
/// <see cref="AnyConfigIntId"/>, then asks about those that are left.
/// </summary>
internal static class CardPredictors
{
    public static bool CountCards(PredictorData data, int count, ECompareType compare, EICardsType kind) =>
        Allow(data, kind, state => compare.Compare(state.Cards, count));

    public static bool FoundId(PredictorData data, EICardsType kind) => Allow(data, kind, static state => state.Found);

    public static bool LevelId(PredictorData data, int level, EICardsType kind, ECompareType compare) =>
        Allow(data, kind, state => compare.Compare(state.Level, level));

    /// <returns>False if there is no such card at all.</returns>
    public static bool RarityId(PredictorData data, ERarityType rarity, EICardsType kind)
    {
        int[] ids = [.. data.GetCards(kind).Where(card => card.RarityType == rarity).Select(static card => card.Id)];
        return data.Allow(ids) && ids.Length > 0;
    }

    public static bool AnyConfigIntId(PredictorData data, EICardsType kind) => data.GetConfigIds(kind).Any(data.IsAllowed);

    public static bool AllConfigIntId(PredictorData data, EICardsType kind) => data.GetConfigIds(kind).All(data.IsAllowed);

    /// <summary>One of those that the player has a state of is enough.</summary>
    public static bool AllStateIntId(PredictorData data, EICardsType kind) => kind == EICardsType.Equipment
        ? throw new ArgumentOutOfRangeException(nameof(kind), kind, null)
        : data.GetStates(kind).Any(state => data.IsAllowed(state.Id));

    /// <summary>Found or not.</summary>
    public static bool HasRarity(PredictorData data, ERarityType rarity, EICardsType kind) => data.GetStates(kind).Any(state => rarity == state switch
    {
        EquipmentState => EquipmentHelper.GetRarityType(state.Level),
        HeroState hero => data.GetRarity(hero),
        _ => data.TowersConfig.GetConfigByTowerId(state.Id).RarityType,
    });

    /// <summary>All towers of the rarity have come so far. The test site's don't count.</summary>
    public static bool ChoiceLegendaryPawn(PredictorData data, ERarityType rarity, int level) => data.TowersConfig.Towers
        .Where(tower => tower.RarityType == rarity && !tower.EventReward)
        .All(tower => data.GetStates(EICardsType.Character).Any(state => state.Id == tower.Id && state.Found && state.Level >= level));

    public static bool Rank(PredictorData data, int rank, ECompareType compare) => compare.Compare(data.Rank, rank);

    private static bool Allow(PredictorData data, EICardsType kind, Func<ICardState, bool> condition) =>
        data.Allow(data.GetStates(kind).Where(condition).Select(static state => state.Id));
}
