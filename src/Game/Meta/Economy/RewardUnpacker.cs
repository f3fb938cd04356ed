/*
 * Resolves each item that PackSizeDivider returns on its own, so two packs of the same random item
 * can draw different results. Chest contents go into the list as generated, without a second pass.
 */
using Corvane.Config.Draws;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy;

/// <summary>Opens chests and draws random cards and pieces, so that only items remain that a player can own.</summary>
public sealed class RewardUnpacker(
    ChestGenerationService chests,
    SmartRandomizerTowerId towers,
    SmartRandomizerHeroId heroes,
    EquipmentController equipment,
    InventoryItemsData inventory,
    LocalStorage storage)
{
    /// <summary>
    /// The list is built at once, so each draw and save happens a single time, however often the
    /// caller reads the result.
    /// </summary>
    public List<InventoryItem> Unpack(IEnumerable<InventoryItem> items) => [.. PackSizeDivider.Divide(items).SelectMany(Unpack)];

    private IEnumerable<InventoryItem> Unpack(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.Chest => Enumerable.Range(0, item.Count).SelectMany(_ => chests.GenerateChest(item.SubType).ActualRewards),
        EInventoryType.CharacterCardRarity => [towers.TransformingRandomCharacterToId(item)],
        EInventoryType.HeroCardRarity => [heroes.TransformingRandomHeroToId(item)],
        EInventoryType.EquipmentPiece when item.SubType == (int)EPieceEquipmentType.Random => [DrawPieces(item)],
        _ => [item],
    };

    private InventoryItem DrawPieces(InventoryItem item)
    {
        // Drawn before counting: while the earlier total is below
        // DisableRandomBeforeEarnedRandomPieces, the whole pack becomes Backpack pieces, even if
        // its own count crosses that threshold.
        var pieces = equipment.TransformingRandomEquipmentPiece(item);
        inventory.EarnedRandomEquipmentPieces.Value += item.Count;
        storage.Save(inventory);
        return pieces;
    }
}
