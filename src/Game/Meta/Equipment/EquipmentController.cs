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
        var rarity = EquipmentHelper.GetRarityType(level);
        var factionSet = rarity >= ERarityType.Epic
            ? (EFactionType)random.Next((int)EFactionType.Western, (int)EFactionType.Villainous)
            : EFactionType.None;

        EFactionType[] factions = [EFactionType.Western, EFactionType.Union, EFactionType.Army, EFactionType.Cult, EFactionType.Villainous];
        random.Shuffle(factions);
        var state = equipments.AddState(level, type, factionSet, [EFactionType.None, .. factions.Take((int)rarity)]);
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
