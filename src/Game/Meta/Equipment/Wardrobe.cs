using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Equipment;

/// <summary>The player's gear as lists show it, and what the hero of the current deck wears of it.</summary>
public sealed class Wardrobe(
    EquipmentsStateData record, DeckStateData decks, EquipmentsConfig config, PlayerCurrencyData money, Workshop workshop, LocalStorage storage)
{
    /// <summary>The best first. Wherever they are listed, a tick is on what somebody wears.</summary>
    public IReadOnlyList<EquipmentModel> GetItems(Func<EquipmentState, EquipmentViewState>? view = null) =>
    [
        .. record.States
            .OrderByDescending(static item => EquipmentHelper.GetRarityType(item.Level))
            .ThenBy(static item => item.EquipmentType)
            .ThenByDescending(static item => item.Level)
            .Select(item => ModelOf(item, (view?.Invoke(item) ?? new(CheckNewElement: true)) with { Applied = GetApplied(item) })),
    ];

    public EquipmentModel ModelOf(EquipmentState item, EquipmentViewState? view = null) =>
        new(
            config.FindConfigByType(item.EquipmentType)!,
            item,
            (view ?? new()) with { CanMerge = workshop.CanMerge(item), SoftCurrency = money.SoftCurrency.Value });

    public bool IsWorn(EquipmentState item) => decks.CurrentEquipments().ContainsValue(item.Id);

    /// <summary>A place of the current deck's hero is free, and the player owns something for it.</summary>
    public bool HasEmptySlot()
    {
        var worn = decks.CurrentEquipments();
        return record.States.Exists(item => worn.GetValueOrDefault(EquipmentHelper.GetPieceType(item.EquipmentType)) is not { } id
            || record.FindById(id) is null);
    }

    public void PutOn(EquipmentState item) => Change(item, item.Id);

    public void TakeOff(EquipmentState item) => Change(item, null);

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
