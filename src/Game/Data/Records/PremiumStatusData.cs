using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

/// <summary>A record of the save: how long the premium status lasts, and what it still gives the player today.</summary>
[Saved("premium_status_data")]
public sealed class PremiumStatusData : ISaveData
{
    /// <summary>When the premium status ends, or has ended.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime PremiumAsRewardExpireDate { get; set; }

    /// <summary>When the player last got days of the premium status.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime PremiumExtendedAt { get; set; }

    /// <summary>How many times today the player can still call the trader without a short break.</summary>
    public int PremiumStatusFreeShopRefreshTries { get; set; }

    /// <summary>How many more defeats cost the player no rating today.</summary>
    [JsonPropertyName("PremiumStatusFreeLooseCount")]
    public int PremiumStatusFreeLoseCount { get; set; }

    /// <summary>Whether the player has, or once had, the premium status.</summary>
    public bool PremiumWasBought { get; set; }

    /// <summary>Days of the premium status that the player has just got, and that still have to be added to its end.</summary>
    [JsonIgnore]
    public ReactiveProperty<int> UnclaimedPremiumStatusDays { get; } = new();
}
