using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Offers;
using Corvane.Meta.Economy;
using Corvane.Meta.Passes;
using Corvane.Meta.TestSite;

namespace Corvane.Meta.Offers;

/// <summary>Decides which offers of the table may come to the player now. Each condition of an offer is checked by a filter of its own.</summary>
public sealed class OfferFilters
{
    private const int FirstQuietRank = 7, LastQuietRank = 13, QuietOffers = 2;

    private readonly (string Name, Func<OfferFullData, bool> Apply)[] _filters;
    private readonly OffersStorageIndexData _data;
    private readonly MetaGameOffersData _history;
    private readonly MetaGameDecksData _decks;
    private readonly BattleResultsData _battles;
    private readonly CardUpgrades _upgrades;
    private readonly PremiumStatusController _premium;
    private readonly PremiumStatusData _premiumData;
    private readonly TestSiteActivityController _testSite;
    private readonly PlayerRank _ranks;
    private readonly DateTimeService _clock;

    public OfferFilters(
        OffersStorageIndexData data,
        MetaGameOffersData history,
        MetaGameDecksData decks,
        BattleResultsData battles,
        CardUpgrades upgrades,
        CurrencyService currencies,
        PremiumStatusController premium,
        PremiumStatusData premiumData,
        BattlePassController pass,
        TestSiteActivityController testSite,
        PlayerRank ranks, DateTimeService clock)
    {
        (_data, _history, _decks, _battles, _upgrades) = (data, history, decks, battles, upgrades);
        (_premium, _premiumData, _testSite, _ranks, _clock) = (premium, premiumData, testSite, ranks, clock);
        _filters =
        [
            (nameof(OfferFullData.Active), static offer => offer.Active),
            (nameof(OfferFullData.StockLimit), offer => offer.StockLimit == 0 || data.Purchases.Count(purchase => purchase.Id == offer.Id) < offer.StockLimit),
            (nameof(OfferFullData.MinRank), offer => ranks.CurrentRank >= offer.MinRank),
            (nameof(OfferFullData.MaxRank), offer => ranks.CurrentRank <= offer.MaxRank),
            (nameof(OfferFullData.BattleCount), offer => battles.CommonCompletedBattles.Value >= offer.BattleCount),
            (nameof(OfferFullData.BoughtOffer), offer => offer.BoughtOffer is null || data.HasOfferPurchased(offer.BoughtOffer)),
            (nameof(OfferFullData.NotBoughtOffer), offer => offer.NotBoughtOffer is null || !data.HasOfferPurchased(offer.NotBoughtOffer)),
            (nameof(OfferFullData.DemoDependency), offer => offer.DemoDependency is null || HasCome(offer.DemoDependency)),
            (nameof(OfferFullData.ExpiredDependency), offer => offer.ExpiredDependency is null
                || (HasCome(offer.ExpiredDependency) && !Runs(offer.ExpiredDependency))),
            (nameof(OfferFullData.DisplayOnce), offer => !offer.DisplayOnce || !HasCome(offer.Id)),
            (nameof(OfferFullData.RollbackHours), HasRestedSincePurchase),
            (nameof(OfferFullData.RecurringHours), HasRestedSinceEnd),
            (nameof(OfferFullData.PassRewards), offer => offer.PassRewards == 0
                || Enumerable.Range(0, pass.LevelsCount).Skip(offer.PassRewards - 1).Any(row => pass.IsTaken(new(row, false)) || pass.IsTaken(new(row, true)))),
            (nameof(OfferFullData.Accumulators), offer => currencies.GetCurrencyCount(ECustomCurrency.Accumulator) > offer.Accumulators),
            (nameof(OfferFullData.NotIdle), offer => !offer.NotIdle.Any(Runs)),
            (nameof(OfferFullData.Requirements), offer => offer.Requirements.All(Meets)),
        ];
    }

    /// <summary>The name of the first condition that the offer doesn't meet. Null if it meets all of them.</summary>
    public string? FindRefusal(OfferFullData offer) => _filters.FirstOrDefault(filter => !filter.Apply(offer)).Name;

    private bool HasCome(string id) => _data.DisplayedOffersByMoments.Exists(moment => moment.Id == id);

    private bool Runs(string id) => _data.IdleOffers.Exists(idle => idle.Id == id);

    private bool HasRested(IEnumerable<long> moments, int hours) =>
        moments.DefaultIfEmpty().Max() is var last && (last == 0 || _clock.IsBack(DateTimeService.Read(last), _clock.Now, TimeSpan.FromHours(hours)));

    private bool HasRestedSincePurchase(OfferFullData offer) =>
        HasRested(_data.Purchases.Where(purchase => purchase.Id == offer.Id).Select(static purchase => purchase.PurchasedAt), offer.RollbackHours);

    /// <summary>
    /// Whether the offer's pause since its last end is over. An offer that runs now passes, because it may come again for another card.
    /// </summary>
    private bool HasRestedSinceEnd(OfferFullData offer) => Runs(offer.Id) || !HasCome(offer.Id) || (offer.RecurringHours > 0
        && HasRested(
            _data.DisplayedOffersByMoments.Where(moment => moment.Id == offer.Id).Select(static moment => moment.DisplayedAt),
            offer.DurationHours + offer.RecurringHours));

    private bool Meets(EOfferRequirement requirement) => requirement switch
    {
        EOfferRequirement.NotActivePremNow => !_premium.Active,
        EOfferRequirement.HadPremAndNoActiveNow => !_premium.Active && _premiumData.PremiumWasBought,
        EOfferRequirement.AvailableTalent => _upgrades.CanUse(new(ECustomCurrency.TalentToken, 1)),
        EOfferRequirement.TestSiteActive => _testSite.IsActive,
        EOfferRequirement.AccumulatorRollback => HasUsedAccumulators(),
        EOfferRequirement.LegendaryChoice => WantsLegend(),
        _ => false,
    };

    /// <summary>Whether the last purchase of accumulators is long enough ago: 15 days for the greatest pack, one day for the others.</summary>
    private bool HasUsedAccumulators()
    {
        var (small, great) = (LastBought("AccumulatorPackV1", "AccumulatorPackV2"), LastBought("AccumulatorPackV3"));
        return great > small ? HasRested([great], 15 * 24) : HasRested([small], 24);

        long LastBought(params string[] ids) =>
            _data.Purchases.Where(purchase => ids.Contains(purchase.Id)).Select(static purchase => purchase.PurchasedAt).DefaultIfEmpty().Max();
    }

    /// <summary>
    /// Whether the player may choose a legendary tower: he has tried a generated deck with one that he lacks, or he had few offers during the last
    /// battles, or his highest rank is outside of the quiet ranks.
    /// </summary>
    private bool WantsLegend()
    {
        if (_decks.WasUseDeckGeneratorWithNotFoundLegendaryCharacter.Value || _ranks.MaxRank is < FirstQuietRank or > LastQuietRank) return true;
        var counts = _history.ActiveOffersCountByBattleNumber.Data;
        var first = _battles.CommonCompletedBattles.Value - counts.Count + 1;
        return !counts.Any(battle => battle.Key >= first && battle.Value >= QuietOffers);
    }
}
