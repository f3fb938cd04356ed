using Corvane.Data.Saves;
using Corvane.Engine;
using System.Text.Json.Serialization;

namespace Corvane.Data.Records.Shop;

[Saved("shop_state")]
public sealed class ShopStateData : ISaveData
{
    /// <summary>Whoever changes one of the values below raises it.</summary>
    [JsonIgnore]
    public Signal Changed { get; } = new();

    [JsonPropertyName("Lega")]
    public bool ShowedLegendary { get; set; }

    public int LastGameDayRefreshShop { get; set; } = -1;

    public int RefreshTimeInDay { get; set; }

    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime LastUtcTimeAdsRefresh { get; set; }

    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime LastUtcTimeRegeneratedItems { get; set; }

    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime LastRegenerateFreeAccums { get; set; }

    public bool GotFreeBattery { get; set; }

    public bool GotAdsAccum { get; set; }

    public bool GotShopFreeReward { get; set; }

    public ShopStateProduct<ItemCellGift> SelectedGift { get; private set; } = new();

    /// <summary>Nothing before the trader came for the first time.</summary>
    public List<ShopStateProduct<ItemCellProduct>>? SelectedProducts { get; private set; }

    /// <summary>Red dots by offer: raised once each when it appears, at half of its time and in its last hour.</summary>
    public Dictionary<int, bool> OffersInShopMarkersOnCreate { get; set; } = [];

    public Dictionary<int, bool> OffersInShopMarkersOnHalfTime { get; set; } = [];

    public Dictionary<int, bool> OffersInShopMarkersOnOneHour { get; set; } = [];

    /// <summary>When the last pack of gems was taken, in ticks.</summary>
    public long LastGemPurchaseDate { get; set; }

    public string LastGemPurchaseKey { get; set; } = "";

    public int RegeneratedLastBpId { get; set; } = -1;

    public List<HeroShopItemData> HeroItemsData { get; set; } = [];

    private IEnumerable<Dictionary<int, bool>> Markers =>
        [OffersInShopMarkersOnCreate, OffersInShopMarkersOnHalfTime, OffersInShopMarkersOnOneHour];

    public void AddMarkersOnOfferCreate(int hashId) => OffersInShopMarkersOnCreate.TryAdd(hashId, true);

    public void RemoveMarkerOnOffer(int hashId)
    {
        foreach (var markers in Markers.Where(markers => markers.ContainsKey(hashId))) markers[hashId] = false;
        Changed.Raise();
    }

    public void ForgetOffer(int hashId)
    {
        foreach (var markers in Markers) markers.Remove(hashId);
    }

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

public enum EStateProductType
{
    Sale = 0,
    Bought = 1,
}

public sealed class ShopStateProduct<TCell>
    where TCell : new()
{
    public TCell Selected { get; set; } = new();

    public EStateProductType State { get; set; }

    /// <summary>The tower of a card product, else 0.</summary>
    public int TowerId { get; set; }
}

public sealed class ItemCellGift
{
    public EInventoryType InventoryType { get; set; }

    public int Count { get; set; }

    [JsonPropertyName("InventoySubType")]
    public int InventorySubType { get; set; }
}

public sealed class ItemCellProduct
{
    public ERarityType RarityType { get; set; }

    public int Count { get; set; }

    public int Cost { get; set; }
}

public sealed class HeroShopItemData
{
    public int HeroId { get; set; }
}

[Saved("shop_tutorial_data")]
public sealed class ShopTutorialData : ISaveData
{
    public bool CanShowGiftCharacterCardProductTutorial { get; set; }

    public bool HasGiftCharacterCardProductTutorialCompleted { get; set; }
}
