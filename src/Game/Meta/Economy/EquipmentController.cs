using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Economy;

/// <summary>Adds the player's gear and removes it. All of it passes through here, except changes of its level.</summary>
public sealed class EquipmentController(
    InventoryItemsData inventory, EquipmentsStateData equipments, DeckStateData decks, LocalStorage storage, Random random)
{
    private static readonly EPieceEquipmentType[] Kinds =
        [EPieceEquipmentType.Gadget, EPieceEquipmentType.Weapon, EPieceEquipmentType.Helmet, EPieceEquipmentType.Backpack];

    /// <summary>Raised when gear was added or removed, its pieces were added, or the player has looked at it.</summary>
    public Signal ChangedEquipmentState { get; } = new();

    /// <summary>Adds an item of gear. From the third rarity on, it belongs to a faction: the given one, or a drawn one.</summary>
    public EquipmentState AddState(EEquipmentType type, int level, EFactionType faction = EFactionType.None, IReadOnlySet<EFactionType>? effects = null)
    {
        var state = equipments.AddState(
            level, type, EquipmentHelper.ValidateFactionSet(faction, level, random), EquipmentHelper.GenerateFactionEffects(level, random, effects));
        Change();
        return state;
    }

    /// <summary>Removes the items of gear. Decks whose hero wore one of them get <paramref name="by"/> instead, or nothing if it is null.</summary>
    public void Replace(IReadOnlyCollection<EquipmentState> items, EquipmentState? by = null)
    {
        equipments.States.RemoveAll(items.Contains);
        foreach (var item in items) decks.ReplaceEquipment(item.Id, by?.Id);
        storage.Save(decks);
        Change();
    }

    /// <summary>Removes the "new" mark from the items, because the player has looked at them.</summary>
    public void MarkSeen(params IEnumerable<EquipmentState> items)
    {
        foreach (var item in items) item.New = false;
        Change();
    }

    /// <summary>Replaces gear pieces of a random kind by pieces of one drawn kind. Other items are returned as they are.</summary>
    /// <param name="excludeType">Kinds that are only drawn if no other is left.</param>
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
