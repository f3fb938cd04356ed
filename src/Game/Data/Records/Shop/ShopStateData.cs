using Corvane.Data.Saves;
using Corvane.Engine;
using System.Text.Json.Serialization;

namespace Corvane.Data.Records.Shop;

/// <summary>A record of the save: what the shop offers the player today, and what he has taken.</summary>
[Saved("shop_state")]
public sealed class ShopStateData : ISaveData
{
    /// <summary>Raised after one of the values below has changed. Code that changes one directly has to raise it.</summary>
    [JsonIgnore]
    public Signal Changed { get; } = new();

    /// <summary>Whether the trader has offered the legendary tower that each player finds there once.</summary>
    [JsonPropertyName("Lega")]
    public bool ShowedLegendary { get; set; }

    /// <summary>The <see cref="DateTimeService.CalendarDay"/> to which <see cref="RefreshTimeInDay"/> belongs.</summary>
    public int LastGameDayRefreshShop { get; set; } = -1;

    /// <summary>How many times today the player has called the trader for a short break.</summary>
    public int RefreshTimeInDay { get; set; }

    /// <summary>When the player last called the trader for a short break. Nothing reads it any more.</summary>
    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime LastUtcTimeAdsRefresh { get; set; }

    /// <summary>When the trader last brought new goods.</summary>
    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime LastUtcTimeRegeneratedItems { get; set; }

    /// <summary>The day to which <see cref="GotFreeBattery"/> and <see cref="GotAdsAccum"/> belong.</summary>
    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime LastRegenerateFreeAccums { get; set; }

    /// <summary>Whether the player has taken the day's free battery.</summary>
    public bool GotFreeBattery { get; set; }

    /// <summary>Whether the player has taken the day's accumulator for a short break.</summary>
    public bool GotAdsAccum { get; set; }

    /// <summary>Whether the player has ever taken a gift of the trader.</summary>
    public bool GotShopFreeReward { get; set; }

    /// <summary>The trader's present gift.</summary>
    public ShopStateProduct<ItemCellGift> SelectedGift { get; private set; } = new();

    /// <summary>The trader's present goods. Null if he has never come.</summary>
    public List<ShopStateProduct<ItemCellProduct>>? SelectedProducts { get; private set; }

    /// <summary>
    /// The badges of offers that have just begun. The key is a hash of the offer, and the value is false when the player has seen it.
    /// Further badges come at half of an offer's time and in its last hour.
    /// </summary>
    public Dictionary<int, bool> OffersInShopMarkersOnCreate { get; set; } = [];

    /// <summary>
    /// The badges of offers of which less than half of the time is left. The key is a hash of the offer, and the value is false when the
    /// player has seen it.
    /// </summary>
    public Dictionary<int, bool> OffersInShopMarkersOnHalfTime { get; set; } = [];

    /// <summary>
    /// The badges of offers in their last hour. The key is a hash of the offer, and the value is false when the player has seen it.
    /// </summary>
    public Dictionary<int, bool> OffersInShopMarkersOnOneHour { get; set; } = [];

    /// <summary>When the last pack of gems was taken, in ticks.</summary>
    public long LastGemPurchaseDate { get; set; }

    /// <summary>The id of the pack of gems that was taken last.</summary>
    public string LastGemPurchaseKey { get; set; } = "";

    /// <summary>The number of the season for which <see cref="HeroItemsData"/> was drawn.</summary>
    public int RegeneratedLastBpId { get; set; } = -1;

    /// <summary>The heroes whose cards the shop sells this season.</summary>
    public List<HeroShopItemData> HeroItemsData { get; set; } = [];

    private IEnumerable<Dictionary<int, bool>> Markers =>
        [OffersInShopMarkersOnCreate, OffersInShopMarkersOnHalfTime, OffersInShopMarkersOnOneHour];

    /// <summary>Shows a badge for a new offer.</summary>
    public void AddMarkersOnOfferCreate(int hashId) => OffersInShopMarkersOnCreate.TryAdd(hashId, true);

    /// <summary>Hides all badges of an offer, because the player has seen it.</summary>
    public void RemoveMarkerOnOffer(int hashId)
    {
        foreach (var markers in Markers.Where(markers => markers.ContainsKey(hashId))) markers[hashId] = false;
        Changed.Raise();
    }

    /// <summary>Deletes all badges of an offer that is over.</summary>
    public void ForgetOffer(int hashId)
    {
        foreach (var markers in Markers) markers.Remove(hashId);
    }

    /// <summary>Whether the offer has a badge that the player hasn't seen.</summary>
    public bool ShowMarkerForOffer(int hashId) => Markers.Any(markers => markers.GetValueOrDefault(hashId));

    public void SetSelectedGift(ShopStateProduct<ItemCellGift> gift)
    {
        SelectedGift = gift;
        Changed.Raise();
    }

    public void SetSelectedProducts(List<ShopStateProduct<ItemCellProduct>> products)
    {
        SelectedProducts = products;
        Changed.Raise();
    }
}

/// <summary>Whether a thing can still be taken, or was taken.</summary>
public enum EStateProductType
{
    Sale = 0,
    Bought = 1,
}

/// <summary>A thing that the trader sells or gives away, and whether the player has taken it.</summary>
public sealed class ShopStateProduct<TCell>
    where TCell : new()
{
    public TCell Selected { get; set; } = new();

    public EStateProductType State { get; set; }

    /// <summary>The id of the tower whose cards are sold; 0 if it is anything else.</summary>
    public int TowerId { get; set; }
}

/// <summary>A gift of the trader.</summary>
public sealed class ItemCellGift
{
    public EInventoryType InventoryType { get; set; }

    public int Count { get; set; }

    [JsonPropertyName("InventoySubType")]
    public int InventorySubType { get; set; }
}

/// <summary>Tower cards that the trader sells, and their price in gold.</summary>
public sealed class ItemCellProduct
{
    public ERarityType RarityType { get; set; }

    public int Count { get; set; }

    public int Cost { get; set; }
}

/// <summary>A hero whose cards the shop sells.</summary>
public sealed class HeroShopItemData
{
    public int HeroId { get; set; }
}

/// <summary>A record of the save: whether the player was shown that the trader has a gift for him.</summary>
[Saved("shop_tutorial_data")]
public sealed class ShopTutorialData : ISaveData
{
    /// <summary>Whether the player will be shown the trader's gift when he opens the shop.</summary>
    public bool CanShowGiftCharacterCardProductTutorial { get; set; }

    public bool HasGiftCharacterCardProductTutorialCompleted { get; set; }
}
