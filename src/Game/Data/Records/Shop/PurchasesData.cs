using Corvane.Data.Saves;

namespace Corvane.Data.Records.Shop;

/// <summary>A record of the save: how often the player has bought things that can only be bought a number of times.</summary>
[Saved("purchases")]
public sealed class PurchasesData : ISaveData
{
    public Dictionary<string, PurchaseCount> Counts { get; set; } = [];
}

/// <summary>How often the player has bought a thing in a period, such as a day or a week.</summary>
/// <param name="Day">The day of the last purchase, counted from <see cref="DateTimeService.FirstDay"/>.</param>
/// <param name="Count">The number of purchases in the period to which that day belongs.</param>
public sealed record PurchaseCount(int Day, int Count);
