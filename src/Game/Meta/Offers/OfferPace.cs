using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;

namespace Corvane.Meta.Offers;

/// <summary>Decides when the next offer may open by itself. Offers of all kinds share one pace, so that the player doesn't get too many.</summary>
public sealed class OfferPace(
    OffersConfig config, OffersStorageIndexData offers, SeasonOffersData seasonOffers, BattleResultsData battles, DateTimeService clock)
{
    private DateTime _openedAt;

    private DateTime LastCame => offers.DisplayedOffersByMoments.Select(static moment => DateTimeService.Read(moment.DisplayedAt))
        .Concat(seasonOffers.DisplayedAt.Values).DefaultIfEmpty().Max();

    /// <summary>Whether another offer may open by itself now.</summary>
    /// <param name="most">While so many offers run, no more come.</param>
    public bool MayCome(int most) =>
        offers.IdleOffers.Count(static offer => offer.DisplayedAtTicks > 0) < most && (_openedAt > LastCame || (HasBegun && HasPaused));

    /// <summary>Lets the next offer open without a pause, because the player is busy with his offers anyway.</summary>
    public void Open() => _openedAt = clock.Now;

    /// <summary>Whether offers may come already. During the first days, they wait for the first battle of the session.</summary>
    private bool HasBegun => battles.CompletedBattlesInSession.Value > 0 || clock.GameDay >= config.DisplayOnStartApplicationFromGameDay;

    private bool HasPaused => LastCame == default || clock.IsBack(LastCame, clock.Now, config.GetDisplayTimeout(clock.GameDay));
}
