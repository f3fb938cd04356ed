using Corvane.Data;

namespace Corvane.Config.Draws;

/// <summary>
/// Divides random rewards of many cards or pieces into packs. Each pack is then drawn by itself, so that the player gets several different
/// cards.
/// </summary>
public static class PackSizeDivider
{
    private const int EquipmentPieces = 100;

    /// <summary>Returns the sizes of the packs.</summary>
    public static IReadOnlyList<int> Divide(EInventoryType type, ERarityType rarity, int count)
    {
        var size = GetPackSize(type, rarity, count);
        if (size >= count) return [count];
        var packs = Enumerable.Repeat(size, count / size);
        return count % size == 0 ? [.. packs] : [.. packs, count % size];
    }

    /// <summary>Divides all items that are large enough. All others are returned as the same objects.</summary>
    public static List<InventoryItem> Divide(IEnumerable<InventoryItem> items) =>
    [
        .. items.SelectMany(item => Divide(item.InventoryType, (ERarityType)item.SubType, item.Count) is { Count: > 1 } packs
            ? packs.Select(pack => new InventoryItem(item.InventoryType, pack, item.SubType))
            : [item]),
    ];

    private static int GetPackSize(EInventoryType type, ERarityType rarity, int count) => (type, rarity) switch
    {
        (EInventoryType.EquipmentPiece, _) => EquipmentPieces,
        (not (EInventoryType.CharacterCardRarity or EInventoryType.HeroCardRarity), _) => count,
        (_, ERarityType.Common) => 20,
        (_, ERarityType.Rare) => 5,
        (_, ERarityType.Epic) => 2,
        (_, ERarityType.Legendary) => 1,
        _ => count,
    };
}
