/*
 * Turns the player's currencies, rank and remaining summons for a break into numbers for badges.
 * None of the numbers is stored: each is worked out when it is read, and Changed only tells
 * listeners to read again.
 */
using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Engine;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Economy;
using R3;

namespace Corvane.Meta.Summon;

/// <summary>Counts for the summons' badges.</summary>
public sealed class SummonNews : IEventsNews
{
    private readonly CurrencyService _currencies;
    private readonly PlayerRank _ranks;
    private readonly CardSummon _summon;

    public SummonNews(CurrencyService currencies, PlayerRank ranks, CardSummon summon)
    {
        (_currencies, _ranks, _summon) = (currencies, ranks, summon);
        // Skip(1) drops the current value, which a reactive property sends on subscribing.
        foreach (var currency in (ECustomCurrency[])[ECustomCurrency.Battery, ECustomCurrency.Accumulator])
            currencies.GetReactiveCurrency(currency).Skip(1).Subscribe(_ => Changed.Raise());
        // A summon for a break spends no currency, so the subscriptions above would miss it.
        summon.Summoned += () => Changed.Raise();
    }

    public Signal Changed { get; } = new();

    public int Ready => CanSummon(ECustomCurrency.Battery) || CanSummon(ECustomCurrency.Accumulator) ? 1 : 0;

    public int New => 0;

    /// <summary>
    /// Counts tabs, not summons: 0 to 2.
    /// </summary>
    public int ForBreak => (CanSummonForBreak(ESummonTabCode.FirstLegend) ? 1 : 0) + (CanSummonForBreak(ESummonTabCode.SecondLegend) ? 1 : 0);

    /// <summary>Whether the player has unlocked the summons.</summary>
    public bool IsOpen => _ranks.MaxRank >= Config.GameConstants.SummonOpenRankNumber;

    public bool CanSummon(ECustomCurrency currency) => IsOpen && _currencies.GetCurrencyCount(currency) > 0;

    /// <summary>
    /// GetAdsLeft makes no exception for the common tab, so it is excluded here.
    /// </summary>
    public bool CanSummonForBreak(ESummonTabCode tab) => IsOpen && tab != ESummonTabCode.Common && _summon.GetAdsLeft(tab) > 0;
}
