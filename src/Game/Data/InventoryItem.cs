using System.Text.Json.Serialization;

namespace Corvane.Data;

/// <summary>
/// A kind of item and an amount of it, as a reward or a price. Items from the tables are shared, so they must never be changed: copy them
/// instead.
/// </summary>
public sealed class InventoryItem : IItemModel
{
    public InventoryItem()
    {
    }

    public InventoryItem(InventoryItem other)
        : this(other.InventoryType, other.Count, other.SubType)
    {
    }

    public InventoryItem(EInventoryType type, int count, int subType = 0)
    {
        InventoryType = type;
        SubType = subType;
        Count = count;
    }

    public InventoryItem(ECustomCurrency currency, int count)
        : this(EInventoryType.CustomCurrency, count, (int)currency)
    {
    }

    [JsonPropertyName("t")]
    public EInventoryType InventoryType { get; set; }

    /// <summary>
    /// Which item of the kind it is, such as the id of a tower. <see cref="EInventoryType"/> tells what it means for each kind. 0 for kinds
    /// without.
    /// </summary>
    [JsonPropertyName("st")]
    public int SubType { get; set; }

    [JsonPropertyName("c")]
    public int Count { get; set; }

    [JsonIgnore]
    public InventoryTypeData Kind => new(InventoryType, SubType);

    /// <summary>Whether the item opens a tower or hero, so that the player can get its cards.</summary>
    public static bool IsUnblockReward(InventoryItem item) =>
        item.InventoryType is EInventoryType.UnblockCharacterCard or EInventoryType.UnblockHeroCard;

    public static bool IsUnblockReward(IEnumerable<InventoryItem> items) => items.Any(IsUnblockReward);

    /// <summary>Whether the item is cards of a certain tower or hero.</summary>
    public static bool IsCardsReward(InventoryItem item) =>
        item.InventoryType is EInventoryType.CharacterCard or EInventoryType.HeroCard;

    public bool SameTypeAndSubtype(InventoryItem other) =>
        InventoryType == other.InventoryType && SubType == other.SubType;

    public override string ToString() => $"{InventoryType}/{SubType} x{Count}";
}

/// <summary>An item without its amount, as a key for what doesn't depend on that, such as the item's picture.</summary>
public readonly record struct InventoryTypeData(EInventoryType Type, int SubType = 0);
