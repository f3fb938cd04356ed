using Corvane.Data.Saves;

namespace Corvane.Data.Records.Shop;

/// <summary>How often the player has taken what can't be taken without end.</summary>
[Saved("purchases")]
public sealed class PurchasesData : ISaveData
{
    public Dictionary<string, PurchaseCount> Counts { get; set; } = [];
}

/// <param name="Day">Of the last purchase, counted from the first day of the first season.</param>
/// <param name="Count">Purchases in the period of that day.</param>
public sealed record PurchaseCount(int Day, int Count);
