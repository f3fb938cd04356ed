using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Services.Analytics;
using R3;

namespace Corvane.Meta.Economy;

/// <summary>Keeps the player's currencies except gold and gems, such as chips. Each can be watched.</summary>
public sealed class CurrencyService(PlayerCurrencyData data, LocalStorage storage, AnalyticsHelper analytics)
{
    private readonly Dictionary<ECustomCurrency, ReactiveProperty<int>> _counts =
        Enum.GetValues<ECustomCurrency>().ToDictionary(currency => currency, _ => new ReactiveProperty<int>());

    /// <summary>Reads the counts out of the loaded save.</summary>
    public void Initialize()
    {
        while (data.CustomCurrency.Count < _counts.Count) data.CustomCurrency.Add(0);
        foreach (var (currency, count) in _counts) count.Value = data.CustomCurrency[(int)currency];
    }

    public ReadOnlyReactiveProperty<int> GetReactiveCurrency(ECustomCurrency currency) => _counts[currency];

    public int GetCurrencyCount(ECustomCurrency currency) => _counts[currency].Value;

    /// <param name="count">The change; negative to spend.</param>
    /// <param name="placement">Where in the game the change comes from, for the analytics.</param>
    public void ChangeCount(ECustomCurrency currency, int count, string placement)
    {
        var value = (int)Math.Min((long)_counts[currency].Value + count, int.MaxValue);
        data.CustomCurrency[(int)currency] = value;
        storage.Save(data);
        _counts[currency].Value = value;
        if (GetEventName(currency) is { } name) analytics.LogCurrency(name, count, value, placement);
    }

    /// <summary>Returns the name of the currency in the analytics. Null if it isn't logged.</summary>
    private static string? GetEventName(ECustomCurrency currency) => currency switch
    {
        ECustomCurrency.Chip => "chips",
        ECustomCurrency.Battery => "batteries",
        ECustomCurrency.Accumulator => "accumulators",
        ECustomCurrency.TalentToken => "talents_token",
        ECustomCurrency.XDna => "dna",
        ECustomCurrency.SurvivalNote => "survival_note",
        _ => null,
    };
}
