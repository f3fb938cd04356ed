using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Equipment;

/// <summary>Lists the player's gear and changes what the hero of the current deck wears.</summary>
public sealed class Wardrobe(
    EquipmentsStateData record, DeckStateData decks, EquipmentsConfig config, PlayerCurrencyData money, Workshop workshop, LocalStorage storage)
{
    /// <summary>
    /// Returns all gear, the highest rarity first. Each item has a check mark if a hero wears it, in the current deck or another one.
    /// </summary>
    /// <param name="view">Returns how an item is shown. If null, new items are marked.</param>
    public IReadOnlyList<EquipmentModel> GetItems(Func<EquipmentState, EquipmentViewState>? view = null) =>
    [
        .. record.States
            .OrderByDescending(static item => EquipmentHelper.GetRarityType(item.Level))
            .ThenBy(static item => item.EquipmentType)
            .ThenByDescending(static item => item.Level)
            .Select(item => ModelOf(item, (view?.Invoke(item) ?? new(CheckNewElement: true)) with { Applied = GetApplied(item) })),
    ];

    /// <summary>Describes an item for the widget that shows it.</summary>
    public EquipmentModel ModelOf(EquipmentState item, EquipmentViewState? view = null) =>
        new(
            config.FindConfigByType(item.EquipmentType)!,
            item,
            (view ?? new()) with { CanMerge = workshop.CanMerge(item), SoftCurrency = money.SoftCurrency.Value });

    public bool IsWorn(EquipmentState item) => decks.CurrentEquipments().ContainsValue(item.Id);

    /// <summary>Whether the current hero has an empty slot for which the player owns an item.</summary>
    public bool HasEmptySlot()
    {
        var worn = decks.CurrentEquipments();
        return record.States.Exists(item => worn.GetValueOrDefault(EquipmentHelper.GetPieceType(item.EquipmentType)) is not { } id
            || record.FindById(id) is null);
    }

    /// <summary>Puts the item on the hero of the current deck, in place of the one in the same slot.</summary>
    public void PutOn(EquipmentState item) => Change(item, item.Id);

    /// <summary>Takes the item off the hero of the current deck.</summary>
    public void TakeOff(EquipmentState item) => Change(item, null);

    /// <summary>Returns the check mark of an item: green if the current deck's hero wears it, grey if another deck's does.</summary>
    private EAppliedType GetApplied(EquipmentState item) =>
        IsWorn(item)
            ? EAppliedType.GreenApplied
            : Array.Exists(decks.Equipments, worn => worn.ContainsValue(item.Id)) ? EAppliedType.GrayApplied : EAppliedType.None;

    private void Change(EquipmentState item, int? id)
    {
        decks.ChangeCurrentDeckEquipment(EquipmentHelper.GetPieceType(item.EquipmentType), id);
        storage.Save(decks);
    }
}
