using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Economy.Purchases;

/// <summary>The part of the shop that is always the same, and the price list of all products.</summary>
[Table("shop")]
public sealed class ShopConfig
{
    public required IReadOnlyList<GemShopItem> GemPacksItems { get; init; }

    /// <summary>The packs of gold, paid with gems.</summary>
    public required IReadOnlyList<ShopConvertItem> ConvertSoftItems { get; init; }

    public required IReadOnlyList<ChestShopItem> ChestItems { get; init; }

    public required IReadOnlyList<HeroShopItem> HeroesItems { get; init; }

    /// <summary>The packs of accumulators, paid with gems.</summary>
    public required IReadOnlyList<ShopConvertItem> AccumsItems { get; init; }

    public required BattlePassItem BattlePassItem { get; init; }

    public required BattlePassItem ChampionsBattlePassItem { get; init; }

    public required BattlePassItem ChampionsPlusBattlePassItem { get; init; }

    public required BattlePassItem PremiumStatusItem { get; init; }

    /// <summary>The price, limit and bonus of each product, by its key. Offers outside the shop are in it, too.</summary>
    public required IReadOnlyDictionary<string, ProductData> PriceByShopProducts { get; init; }
}

/// <summary>A pack of gems in the shop.</summary>
/// <param name="DiscountRewardCount">The number of gems in the pack while it is discounted.</param>
/// <param name="DefaultProduct">The product at the normal price.</param>
/// <param name="DiscountProduct">The product while the pack is discounted.</param>
public sealed record GemShopItem(
    string ItemNameKey,
    string Icon,
    [Limits(1)] int DefaultRewardCount,
    [Limits(1)] int DiscountRewardCount,
    string DefaultProduct,
    string DiscountProduct);

/// <summary>An item in the shop that is paid with another currency of the game.</summary>
/// <param name="FakePriceItem">The price without the discount, from which the shown percentage is calculated. Nobody pays it.</param>
public sealed record ShopConvertItem(
    string ItemNameKey,
    string Icon,
    InventoryItem FakePriceItem,
    InventoryItem PriceItem,
    InventoryItem RewardItem,
    string PriceAnalyticsKey);

public sealed record ChestShopItem([IdOf(EInventoryType.Chest)] int ChestType, string Icon);

/// <summary>A pack of hero cards in the shop.</summary>
/// <param name="RewardItem">The rarity and number of the cards. The hero is drawn.</param>
public sealed record HeroShopItem(string DefaultProduct, InventoryItem RewardItem);

/// <summary>A pass or some days of the premium status, with the items that come with it.</summary>
public sealed record BattlePassItem(string Product, IReadOnlyList<InventoryItem> RewardItems);

/// <summary>The terms of a product.</summary>
/// <param name="Price">Null if the product is free.</param>
/// <param name="Reward">The bonus that comes on top of the purchase. Null if there is none.</param>
public sealed record ProductData(InventoryItem? Price, ProductLimit Limit, InventoryItem? Reward = null);

/// <summary>
/// How often a product can be bought: <paramref name="Count"/> times in each period of <paramref name="Days"/> days. With 0 days, the limit is never
/// reset.
/// </summary>
public readonly record struct ProductLimit(int Count, int Days);
