using Corvane.Data;

namespace Corvane.Meta.Offers.Predictors;

/// <summary>
/// Conditions about the player's cards and rank, for the filters of season offers. Some only narrow down the cards and return true; a later one in
/// the same filter, such as <see cref="AnyConfigIntId"/>, then tells whether any cards are left.
/// </summary>
internal static class CardPredictors
{
    /// <summary>Narrows the cards down by how many of each the player has collected.</summary>
    public static bool CountCards(PredictorData data, int count, ECompareType compare, EICardsType kind) =>
        Allow(data, kind, state => compare.Compare(state.Cards, count));

    /// <summary>Narrows the cards down to those that the player has found.</summary>
    public static bool FoundId(PredictorData data, EICardsType kind) => Allow(data, kind, static state => state.Found);

    /// <summary>Narrows the cards down by their level.</summary>
    public static bool LevelId(PredictorData data, int level, EICardsType kind, ECompareType compare) =>
        Allow(data, kind, state => compare.Compare(state.Level, level));

    /// <summary>Narrows the cards down to those of a rarity.</summary>
    /// <returns>False if there is no card of that rarity in the game.</returns>
    public static bool RarityId(PredictorData data, ERarityType rarity, EICardsType kind)
    {
        int[] ids = [.. data.GetCards(kind).Where(card => card.RarityType == rarity).Select(static card => card.Id)];
        return data.Allow(ids) && ids.Length > 0;
    }

    /// <summary>Whether any card of the kind is left after the conditions before this one.</summary>
    public static bool AnyConfigIntId(PredictorData data, EICardsType kind) => data.GetConfigIds(kind).Any(data.IsAllowed);

    /// <summary>Whether all cards of the kind are left after the conditions before this one.</summary>
    public static bool AllConfigIntId(PredictorData data, EICardsType kind) => data.GetConfigIds(kind).All(data.IsAllowed);

    /// <summary>Whether any card in the player's save is left after the conditions before this one. In spite of the name, one is enough.</summary>
    public static bool AllStateIntId(PredictorData data, EICardsType kind) => kind == EICardsType.Equipment
        ? throw new ArgumentOutOfRangeException(nameof(kind), kind, null)
        : data.GetStates(kind).Any(state => data.IsAllowed(state.Id));

    /// <summary>Whether the player's save has a card of the rarity, found or not.</summary>
    public static bool HasRarity(PredictorData data, ERarityType rarity, EICardsType kind) => data.GetStates(kind).Any(state => rarity == state switch
    {
        EquipmentState => EquipmentHelper.GetRarityType(state.Level),
        HeroState hero => data.GetRarity(hero),
        _ => data.TowersConfig.GetConfigByTowerId(state.Id).RarityType,
    });

    /// <summary>
    /// Whether the player has all towers of the rarity, each at the given level at least. Towers that only events bring don't count.
    /// </summary>
    public static bool ChoiceLegendaryPawn(PredictorData data, ERarityType rarity, int level) => data.TowersConfig.Towers
        .Where(tower => tower.RarityType == rarity && !tower.EventReward)
        .All(tower => data.GetStates(EICardsType.Character).Any(state => state.Id == tower.Id && state.Found && state.Level >= level));

    /// <summary>Whether the player's current rank fits.</summary>
    public static bool Rank(PredictorData data, int rank, ECompareType compare) => compare.Compare(data.Rank, rank);

    private static bool Allow(PredictorData data, EICardsType kind, Func<ICardState, bool> condition) =>
        data.Allow(data.GetStates(kind).Where(condition).Select(static state => state.Id));
}
