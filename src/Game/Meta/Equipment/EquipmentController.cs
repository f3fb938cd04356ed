using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Equipment;

/// <summary>The only way by which equipment comes to the player.</summary>
public sealed class EquipmentController(InventoryItemsData inventory, EquipmentsStateData equipments, Random random)
{
    private static readonly EPieceEquipmentType[] Kinds =
        [EPieceEquipmentType.Gadget, EPieceEquipmentType.Weapon, EPieceEquipmentType.Helmet, EPieceEquipmentType.Backpack];

    public Action? ChangedEquipmentState { get; set; }

    /// <summary>An item as rewards bring it: from the third rarity on it belongs to a faction.</summary>
    public EquipmentState AddState(EEquipmentType type, int level)
    {
        var factionSet = EquipmentHelper.ValidateFactionSet(EFactionType.None, level, random);
        var state = equipments.AddState(level, type, factionSet, EquipmentHelper.GenerateFactionEffects(level, random));
        ChangedEquipmentState?.Invoke();
        return state;
    }

    /// <summary>Turns pieces of a random kind into pieces of one kind; others stay as they are.</summary>
    public InventoryItem TransformingRandomEquipmentPiece(InventoryItem input, IReadOnlySet<int>? excludeType = null)
    {
        if (input.SubType != (int)EPieceEquipmentType.Random) return input;
        if (inventory.EarnedRandomEquipmentPieces.Value < GameConstants.DisableRandomBeforeEarnedRandomPieces) return Of(EPieceEquipmentType.Backpack);

        var left = Kinds.Where(kind => excludeType?.Contains((int)kind) != true).ToList();
        return Of(random.RandomElement(left.Count > 0 ? left : [.. Kinds]));

        InventoryItem Of(EPieceEquipmentType kind) => new(input.InventoryType, input.Count, (int)kind);
    }
}
