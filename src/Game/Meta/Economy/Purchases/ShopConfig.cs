using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Economy.Purchases;

/// <summary>The fixed shelves of the shop.</summary>
[Table("shop")]
public sealed class ShopConfig
{
    public required IReadOnlyList<GemShopItem> GemPacksItems { get; init; }

    public required IReadOnlyList<ShopConvertItem> ConvertSoftItems { get; init; }

    public required IReadOnlyList<ChestShopItem> ChestItems { get; init; }

    public required IReadOnlyList<HeroShopItem> HeroesItems { get; init; }

    public required IReadOnlyList<ShopConvertItem> AccumsItems { get; init; }

    public required BattlePassItem BattlePassItem { get; init; }

    public required BattlePassItem ChampionsBattlePassItem { get; init; }

    public required BattlePassItem ChampionsPlusBattlePassItem { get; init; }

    public required BattlePassItem PremiumStatusItem { get; init; }

    /// <summary>What each product costs, by its key.</summary>
    public required IReadOnlyDictionary<string, ProductData> PriceByShopProducts { get; init; }
}

/// <param name="DiscountRewardCount">What the pack holds while it is discounted.</param>
public sealed record GemShopItem(
    string ItemNameKey,
    string Icon,
    [Limits(1)] int DefaultRewardCount,
    [Limits(1)] int DiscountRewardCount,
    string DefaultProduct,
    string DiscountProduct);

/// <summary>Something bought with items of the game.</summary>
/// <param name="FakePriceItem">The price before the discount, only shown.</param>
public sealed record ShopConvertItem(
    string ItemNameKey,
    string Icon,
    InventoryItem FakePriceItem,
    InventoryItem PriceItem,
    InventoryItem RewardItem,
    string PriceAnalyticsKey);

public sealed record ChestShopItem([IdOf(EInventoryType.Chest)] int ChestType, string Icon);

/// <param name="RewardItem">Cards of a drawn hero of the rarity.</param>
public sealed record HeroShopItem(string DefaultProduct, InventoryItem RewardItem);

public sealed record BattlePassItem(string Product, IReadOnlyList<InventoryItem> RewardItems);

/// <param name="Price">Nothing for a free product.</param>
/// <param name="Reward">Comes on top.</param>
public sealed record ProductData(InventoryItem? Price, ProductLimit Limit, InventoryItem? Reward = null);

/// <summary>How often a product can be taken. With 0 days its offer decides.</summary>
public readonly record struct ProductLimit(int Count, int Days);
