using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Equipment.Popups;
using Corvane.Meta.Rewards;
using Corvane.Ui;

namespace Corvane.Meta.Equipment;

/// <summary>Shows a piece of gear that a reward brings, only to look at.</summary>
public sealed class GearScreens(EquipmentsStateData equipments) : IItemScreen
{
    public Task? TryOpen(InventoryItem item, Screens screens) => item.InventoryType != EInventoryType.Equipment
        ? null
        : screens.ShowScreenOnMainLayer<EquipmentScreen>(screen =>
            screen.Initialize(equipments.CreatePreview((EEquipmentType)item.SubType, Math.Max(1, item.Count)), EquipmentScreen.EOpenType.AsPreview));
}
