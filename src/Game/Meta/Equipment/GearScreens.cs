using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Equipment.Popups;
using Corvane.Meta.Rewards;
using Corvane.Ui;

namespace Corvane.Meta.Equipment;

/// <summary>Opens the popup of an item of gear that a reward contains. The popup only shows the item, without buttons.</summary>
public sealed class GearScreens(EquipmentsStateData equipments) : IItemScreen
{
    public Task? TryOpen(InventoryItem item, Screens screens) => item.InventoryType != EInventoryType.Equipment
        ? null
        : screens.ShowScreenOnMainLayer<EquipmentScreen>(screen =>
            screen.Initialize(equipments.CreatePreview((EEquipmentType)item.SubType, Math.Max(1, item.Count)), EquipmentScreen.EOpenType.AsPreview));
}
