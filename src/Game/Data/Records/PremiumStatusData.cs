using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

[Saved("premium_status_data")]
public sealed class PremiumStatusData : ISaveData
{
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime PremiumAsRewardExpireDate { get; set; }

    /// <summary>When days were added last.</summary>
    [JsonConverter(typeof(BinaryDateConverter))]
    public DateTime PremiumExtendedAt { get; set; }

    public int PremiumStatusFreeShopRefreshTries { get; set; }

    /// <summary>Defeats that cost no rating today.</summary>
    [JsonPropertyName("PremiumStatusFreeLooseCount")]
    public int PremiumStatusFreeLoseCount { get; set; }

    /// <summary>The player has had the status at least once.</summary>
    public bool PremiumWasBought { get; set; }

    /// <summary>Days received and not yet turned into time.</summary>
    [JsonIgnore]
    public ReactiveProperty<int> UnclaimedPremiumStatusDays { get; } = new();
}
