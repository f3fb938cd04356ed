using Corvane.Data;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Economy;
using Corvane.Meta.Ranks;
using R3;

namespace Corvane.Meta.Summon;

/// <summary>Whether the player can summon now, one for each kind.</summary>
public sealed class SummonNews : IEventsNews
{
    private readonly CurrencyService _currencies;
    private readonly RatingController _ranks;

    public SummonNews(CurrencyService currencies, RatingController ranks)
    {
        (_currencies, _ranks) = (currencies, ranks);
        foreach (var currency in (ECustomCurrency[])[ECustomCurrency.Battery, ECustomCurrency.Accumulator])
            currencies.GetReactiveCurrency(currency).Skip(1).Subscribe(_ => Changed?.Invoke());
    }

    public event Action? Changed;

    public int Ready => (CanSummon(ECustomCurrency.Battery) ? 1 : 0) + (CanSummon(ECustomCurrency.Accumulator) ? 1 : 0);

    public int New => 0;

    public bool IsOpen => _ranks.MaxRank >= Config.GameConstants.SummonOpenRankNumber;

    public bool CanSummon(ECustomCurrency currency) => IsOpen && _currencies.GetCurrencyCount(currency) > 0;
}
