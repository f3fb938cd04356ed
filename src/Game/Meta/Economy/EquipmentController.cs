using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Economy;

/// <summary>The only way by which equipment comes to the player.</summary>
public sealed class EquipmentController(
    InventoryItemsData inventory, EquipmentsStateData equipments, DeckStateData decks, LocalStorage storage, Random random)
{
    private static readonly EPieceEquipmentType[] Kinds =
        [EPieceEquipmentType.Gadget, EPieceEquipmentType.Weapon, EPieceEquipmentType.Helmet, EPieceEquipmentType.Backpack];

    /// <summary>Something came, went or was looked at.</summary>
    public Signal ChangedEquipmentState { get; } = new();

    /// <summary>An item as rewards bring it: from the third rarity on it belongs to a faction.</summary>
    public EquipmentState AddState(EEquipmentType type, int level, EFactionType faction = EFactionType.None, IReadOnlySet<EFactionType>? effects = null)
    {
        var state = equipments.AddState(
            level, type, EquipmentHelper.ValidateFactionSet(faction, level, random), EquipmentHelper.GenerateFactionEffects(level, random, effects));
        Change();
        return state;
    }

    /// <summary>They are gone, and whoever wore one of them wears the other item now, or nothing.</summary>
    public void Replace(IReadOnlyCollection<EquipmentState> items, EquipmentState? by = null)
    {
        equipments.States.RemoveAll(items.Contains);
        foreach (var item in items) decks.ReplaceEquipment(item.Id, by?.Id);
        storage.Save(decks);
        Change();
    }

    /// <summary>The player has looked at them.</summary>
    public void MarkSeen(params IEnumerable<EquipmentState> items)
    {
        foreach (var item in items) item.New = false;
        Change();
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

    private void Change()
    {
        storage.Save(equipments);
        ChangedEquipmentState.Raise();
    }
}
