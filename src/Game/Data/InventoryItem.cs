using System.Text.Json.Serialization;

namespace Corvane.Data;

/// <summary>
/// One reward or price: a kind, a sub-kind where the kind has one, and an amount.
/// Items of the design data are shared: build a new one instead of changing what was handed in.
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

    [JsonPropertyName("st")]
    public int SubType { get; set; }

    [JsonPropertyName("c")]
    public int Count { get; set; }

    [JsonIgnore]
    public InventoryTypeData Kind => new(InventoryType, SubType);

    public static bool IsUnblockReward(InventoryItem item) =>
        item.InventoryType is EInventoryType.UnblockCharacterCard or EInventoryType.UnblockHeroCard;

    public static bool IsUnblockReward(IEnumerable<InventoryItem> items) => items.Any(IsUnblockReward);

    public static bool IsCardsReward(InventoryItem item) =>
        item.InventoryType is EInventoryType.CharacterCard or EInventoryType.HeroCard;

    public bool SameTypeAndSubtype(InventoryItem other) =>
        InventoryType == other.InventoryType && SubType == other.SubType;

    public override string ToString() => $"{InventoryType}/{SubType} x{Count}";
}

/// <summary>The key of whatever depends on an item's kind alone, such as its picture.</summary>
public readonly record struct InventoryTypeData(EInventoryType Type, int SubType = 0);
