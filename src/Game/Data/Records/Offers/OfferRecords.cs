using System.Globalization;
using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records.Offers;

[Saved("offers")]
public sealed class OffersStorageIndexData : ISaveData
{
    [JsonPropertyName("_idleOffers")]
    public List<IdleOfferInfo> IdleOffers { get; set; } = [];

    [JsonPropertyName("_purchases")]
    public List<OffersPurchase> Purchases { get; set; } = [];

    [JsonPropertyName("_displayedOffersByMoments")]
    public List<DisplayedOffersByMoment> DisplayedOffersByMoments { get; set; } = [];

    /// <summary>All that the earliest saves knew of offers: what mines still had to pay.</summary>
    [JsonPropertyName("DelayedRewards"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public List<DelayedReward>? OldDelayedRewards { get; set; }

    /// <summary>Each mine that still pays becomes an offer that was taken the day before its next payment.</summary>
    public void OnLoaded()
    {
        if (OldDelayedRewards is null) return;
        foreach (var mine in OldDelayedRewards.GroupBy(static reward => reward.Reward.InventoryType switch
        {
            EInventoryType.CustomCurrency => "CurrencyChipMine",
            EInventoryType.HardCurrency => "CurrencyCrystalMine",
            _ => "CurrencySoftMine",
        }))
        {
            var bought = DateTimeService.Read(mine.Min(static reward => reward.MinTime) - TimeSpan.TicksPerDay);
            Purchases.Add(new() { Id = mine.Key, Context = new DelayedRewardContext(bought.Date.Ticks, [.. mine]), PurchasedAt = bought.Ticks });
        }
        OldDelayedRewards = null;
    }

    public bool HasOfferPurchased(string id) => Purchases.Exists(purchase => purchase.Id == id);
}

public enum EOfferShowCondition
{
    BattleCount = 0,
    AlternativeMinutes = 1,
    ExtraMinutes = 2,
}

/// <summary>An offer the player can get; shown once it has a moment of display. Times are ticks.</summary>
public sealed class IdleOfferInfo
{
    public string Id { get; set; } = "";

    public IContext? Context { get; set; }

    public long DisplayedAtTicks { get; set; }

    public bool Delayed { get; set; }

    /// <summary>What it waited for, and how far that was. No offer waits for anything now; saves keep what they have.</summary>
    [JsonPropertyName("_conditionStates")]
    public Dictionary<EOfferShowCondition, bool> ConditionStates { get; set; } = [];

    [JsonPropertyName("_conditionNumberValues")]
    public Dictionary<EOfferShowCondition, int> ConditionNumberValues { get; set; } = [];
}

public sealed class OffersPurchase
{
    public string Id { get; set; } = "";

    public IContext? Context { get; set; }

    [JsonPropertyName("purchasedAt")]
    public long PurchasedAt { get; set; }
}

public sealed class DisplayedOffersByMoment
{
    public string Id { get; set; } = "";

    public IContext? Context { get; set; }

    public long DisplayedAt { get; set; }
}

[Saved("season_offers")]
public sealed class SeasonOffersData : ISaveData
{
    [JsonConverter(typeof(TicksConverter))]
    public DateTime LastReplaceDateTime { get; set; }

    public Dictionary<string, DateTime> DisplayedAt { get; set; } = [];

    public List<SeasonOfferTimeAt> Purchases { get; set; } = [];

    public List<SeasonOfferTimeAt> TimeAt { get; set; } = [];
}

/// <summary>One offer as it was made for this player.</summary>
public sealed class SeasonOfferTimeAt
{
    public SeasonOfferTimeAt()
    {
    }

    public SeasonOfferTimeAt(string generatorConfigId, BaseSeasonContext context, DateTime dateAt)
    {
        (GeneratorConfigId, Context, DateAt) = (generatorConfigId, context, dateAt);
        Id = unchecked((long)StableHash64.Start.Add(context.StableHash).Add(generatorConfigId).Add(dateAt.Ticks)).ToString(CultureInfo.InvariantCulture);
    }

    public string Id { get; set; } = "";

    public IContext? Context { get; set; }

    public string GeneratorConfigId { get; set; } = "";

    [JsonConverter(typeof(TicksConverter))]
    public DateTime DateAt { get; set; }
}

/// <summary>How many offers were open at each battle.</summary>
[Saved("meta_game_offers_data")]
public sealed class MetaGameOffersData : ISaveData
{
    public OfferCountByBattleHistory ActiveOffersCountByBattleNumber { get; set; } = new();
}

public sealed class OfferCountByBattleHistory
{
    public Dictionary<int, int> Data { get; set; } = [];
}
