using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;

namespace Corvane.Meta.Offers;

/// <summary>Offers of all kinds share the player's patience: when one may come by itself.</summary>
public sealed class OfferPace(
    OffersConfig config, OffersStorageIndexData offers, SeasonOffersData seasonOffers, BattleResultsData battles, DateTimeService clock)
{
    private DateTime _openedAt;

    private DateTime LastCame => offers.DisplayedOffersByMoments.Select(static moment => DateTimeService.Read(moment.DisplayedAt))
        .Concat(seasonOffers.DisplayedAt.Values).DefaultIfEmpty().Max();

    /// <param name="most">While so many offers run, no more come.</param>
    public bool MayCome(int most) =>
        offers.IdleOffers.Count(static offer => offer.DisplayedAtTicks > 0) < most && (_openedAt > LastCame || (HasBegun && HasPaused));

    /// <summary>The player is busy with his offers now: the next one needn't wait.</summary>
    public void Open() => _openedAt = clock.Now;

    /// <summary>A newcomer plays a battle first.</summary>
    private bool HasBegun => battles.CompletedBattlesInSession.Value > 0 || clock.GameDay >= config.DisplayOnStartApplicationFromGameDay;

    private bool HasPaused => LastCame == default || clock.IsBack(LastCame, clock.Now, config.GetDisplayTimeout(clock.GameDay));
}
