using System.Globalization;
using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records.Offers;

/// <summary>A record of the save: the offers that run now, and those that the player has had or bought.</summary>
[Saved("offers")]
public sealed class OffersStorageIndexData : ISaveData
{
    /// <summary>The offers that run now.</summary>
    [JsonPropertyName("_idleOffers")]
    public List<IdleOfferInfo> IdleOffers { get; set; } = [];

    [JsonPropertyName("_purchases")]
    public List<OffersPurchase> Purchases { get; set; } = [];

    /// <summary>When each offer has last begun.</summary>
    [JsonPropertyName("_displayedOffersByMoments")]
    public List<DisplayedOffersByMoment> DisplayedOffersByMoments { get; set; } = [];

    /// <summary>Only in the earliest saves: what bought mines still have to pay. Null after the record was loaded.</summary>
    [JsonPropertyName("DelayedRewards"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public List<DelayedReward>? OldDelayedRewards { get; set; }

    /// <summary>Turns the mines of the earliest saves into bought offers, which go on paying.</summary>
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

/// <summary>Not used any more. It stays so that saves keep their form.</summary>
public enum EOfferShowCondition
{
    BattleCount = 0,
    AlternativeMinutes = 1,
    ExtraMinutes = 2,
}

/// <summary>An offer that the player can buy now.</summary>
public sealed class IdleOfferInfo
{
    public string Id { get; set; } = "";

    public IContext? Context { get; set; }

    /// <summary>When the offer has begun, in ticks.</summary>
    public long DisplayedAtTicks { get; set; }

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public bool Delayed { get; set; }

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    [JsonPropertyName("_conditionStates")]
    public Dictionary<EOfferShowCondition, bool> ConditionStates { get; set; } = [];

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    [JsonPropertyName("_conditionNumberValues")]
    public Dictionary<EOfferShowCondition, int> ConditionNumberValues { get; set; } = [];
}

/// <summary>An offer that the player has bought.</summary>
public sealed class OffersPurchase
{
    public string Id { get; set; } = "";

    public IContext? Context { get; set; }

    /// <summary>When the player has bought the offer, in ticks.</summary>
    [JsonPropertyName("purchasedAt")]
    public long PurchasedAt { get; set; }
}

/// <summary>The last time at which an offer has begun.</summary>
public sealed class DisplayedOffersByMoment
{
    public string Id { get; set; } = "";

    public IContext? Context { get; set; }

    /// <summary>When the offer has begun, in ticks.</summary>
    public long DisplayedAt { get; set; }
}

/// <summary>A record of the save: the season offers, which are made for the player and replaced from time to time.</summary>
[Saved("season_offers")]
public sealed class SeasonOffersData : ISaveData
{
    /// <summary>When all season offers were last replaced by new ones.</summary>
    [JsonConverter(typeof(TicksConverter))]
    public DateTime LastReplaceDateTime { get; set; }

    /// <summary>When the player has first opened each season offer, by its id.</summary>
    public Dictionary<string, DateTime> DisplayedAt { get; set; } = [];

    /// <summary>The season offers that the player has bought since they were last replaced.</summary>
    public List<SeasonOfferTimeAt> Purchases { get; set; } = [];

    /// <summary>The season offers that were made for the player.</summary>
    public List<SeasonOfferTimeAt> TimeAt { get; set; } = [];
}

/// <summary>A season offer that was made for the player.</summary>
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

    /// <summary>The id of the row in the table of season offers from which the offer was made.</summary>
    public string GeneratorConfigId { get; set; } = "";

    /// <summary>When the offer was made.</summary>
    [JsonConverter(typeof(TicksConverter))]
    public DateTime DateAt { get; set; }
}

/// <summary>A record of the save: how many offers ran during each of the last battles.</summary>
[Saved("meta_game_offers_data")]
public sealed class MetaGameOffersData : ISaveData
{
    public OfferCountByBattleHistory ActiveOffersCountByBattleNumber { get; set; } = new();
}

/// <summary>How many offers ran during each of the last battles.</summary>
public sealed class OfferCountByBattleHistory
{
    /// <summary>The number of offers, by the number of the battle.</summary>
    public Dictionary<int, int> Data { get; set; } = [];
}
