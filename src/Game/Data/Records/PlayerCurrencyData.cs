using System.Collections.ObjectModel;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

/// <summary>A record of the save: how much gold, gems and other currencies the player has.</summary>
[Saved("player_currency_data")]
public sealed class PlayerCurrencyData : ISaveData
{
    public ReactiveProperty<int> SoftCurrency { get; } = new();

    public ReactiveProperty<int> HardCurrency { get; } = new();

    /// <summary>
    /// The amounts of the smaller currencies, with the value of <see cref="ECustomCurrency"/> as the index. The list is shorter if the save
    /// is older than the last currencies.
    /// </summary>
    public ObservableCollection<int> CustomCurrency { get; } = [];

    public string GetCurrencyAnalyticsString()
    {
        var text = $"soft_{SoftCurrency.Value}/hard_{HardCurrency.Value}";
        if (CustomCurrency.Count < Enum.GetValues<ECustomCurrency>().Length) return text;

        int Count(ECustomCurrency currency) => CustomCurrency[(int)currency];
        return text
            + $"/chip_{Count(ECustomCurrency.Chip)}/loot_{Count(ECustomCurrency.Loot)}"
            + $"/accum_{Count(ECustomCurrency.Accumulator)}/battery_{Count(ECustomCurrency.Battery)}"
            + $"/talents_token_{Count(ECustomCurrency.TalentToken)}/survival_note_{Count(ECustomCurrency.SurvivalNote)}"
            + $"/dna_points_{Count(ECustomCurrency.XDna)}";
    }
}
