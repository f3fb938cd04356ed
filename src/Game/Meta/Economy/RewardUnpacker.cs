using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Equipment;

namespace Corvane.Meta.Economy;

/// <summary>Turns what a reward promises into what the player gets.</summary>
public sealed class RewardUnpacker(InventoryItemsData inventory, EquipmentController equipment, LocalStorage storage)
{
    public List<InventoryItem> Unpack(IEnumerable<InventoryItem> items) => [.. items.SelectMany(Unpack)];

    private IEnumerable<InventoryItem> Unpack(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.EquipmentPiece when item.SubType == (int)EPieceEquipmentType.Random => [DrawPieces(item)],
        _ => [item],
    };

    private InventoryItem DrawPieces(InventoryItem item)
    {
        var pieces = equipment.TransformingRandomEquipmentPiece(item);
        inventory.EarnedRandomEquipmentPieces.Value += item.Count;
        storage.Save(inventory);
        return pieces;
    }
}
