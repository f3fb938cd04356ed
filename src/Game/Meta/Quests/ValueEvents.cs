/*
 * Forwards changes of reactive player values to the game's events. Start subscribes to the values,
 * and each later emission raises the matching event. Skip(1) drops the value that a reactive
 * property replays on subscribing, so that loading the player's data doesn't count as a change.
 * Start must run once: a second call would raise the events twice per change.
 */
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.TestSite;
using Corvane.Meta.Economy;
using R3;

namespace Corvane.Meta.Quests;

/// <summary>Raises the events for changes of the player's values, such as currencies, the rating and the points of the pass.</summary>
public sealed class ValueEvents(
    GameEventsController events,
    PlayerCurrencyData currencies,
    PlayerRatingData rating,
    BattlePassData pass,
    TestSitePlayerData testSite,
    TutorialData tutorial,
    CurrencyService customCurrencies,
    RatingConfig ranks) : IStartStep
{
    public void Start()
    {
        currencies.SoftCurrency.Skip(1).Subscribe(events.ChangedSoftCurrency.Raise);
        currencies.HardCurrency.Skip(1).Subscribe(events.ChangedHardCurrency.Raise);
        customCurrencies.GetReactiveCurrency(ECustomCurrency.Chip).Skip(1).Subscribe(events.ChangedChipCurrency.Raise);
        pass.BPPoints.Skip(1).Subscribe(events.ChangedBpp.Raise);
        testSite.TestSitePoints.Skip(1).Subscribe(events.OnChangeTestSitePoints.Raise);
        testSite.TestSiteTickets.Skip(1).Subscribe(events.OnChangeTestSiteTickets.Raise);
        rating.RatingPoints.Skip(1).Subscribe(events.ChangedRating.Raise);
        // Follows the highest rating, not the current one, so falling and climbing back raises
        // nothing.
        rating.MaxRatingPoints.Skip(1).Subscribe(points => events.OnReachRank.Raise(ranks.GetRatingDataByPoints(points).RatingNumber));
        tutorial.FinishedTutorial.Skip(1).Subscribe(isFinished =>
        {
            // Setting the value back to false raises nothing.
            if (isFinished) events.OnFinishedTutorial.Raise();
        });
    }
}
