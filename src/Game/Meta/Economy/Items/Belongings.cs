using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.TestSite;
using Corvane.Data.Saves;
using System.Collections.ObjectModel;

namespace Corvane.Meta.Economy.Items;

internal sealed class EquipmentPieces(EquipmentsStateData record, GameEventsController events) : ItemHolder(record)
{
    public override int Count(InventoryItem item) => record.Pieces[(EPieceEquipmentType)item.SubType];

    public override void Add(InventoryItem item, string placement)
    {
        var kind = (EPieceEquipmentType)item.SubType;
        record.Pieces[kind] += item.Count;
        events.OnGetEquipmentCard.Raise(new(kind, record.Pieces[kind], placement));
    }

    public override void Spend(InventoryItem item, string placement) => record.Pieces[(EPieceEquipmentType)item.SubType] -= item.Count;
}

/// <summary>Each item is a piece of equipment of its own; its count is the level.</summary>
internal sealed class Equipments(EquipmentsStateData record, EquipmentController controller) : ItemHolder(record)
{
    public override void Add(InventoryItem item, string placement) => controller.AddState((EEquipmentType)item.SubType, item.Count);
}

/// <summary>Avatars and frames: the player has one or he has not.</summary>
internal sealed class OwnedIds(ISaveData record, ObservableCollection<int> owned, ObservableCollection<int> unseen) : ItemHolder(record)
{
    public override int Count(InventoryItem item) => owned.Contains(item.SubType) ? 1 : 0;

    public override void Add(InventoryItem item, string placement)
    {
        if (owned.Contains(item.SubType)) return;
        owned.Add(item.SubType);
        unseen.Add(item.SubType);
    }

    public override void Spend(InventoryItem item, string placement)
    {
        owned.Remove(item.SubType);
        unseen.Remove(item.SubType);
    }
}

internal sealed class Emojis(EmojisStateData record) : ItemHolder(record)
{
    public override int Count(InventoryItem item) => record.FindById(item.SubType).Found ? 1 : 0;

    public override void Add(InventoryItem item, string placement)
    {
        if (Count(item) == 0) record.AddEmoji(new() { Id = item.SubType, Found = true, IsNew = true });
    }

    public override void Spend(InventoryItem item, string placement) => record.FindById(item.SubType).Found = false;
}

/// <summary>The status begins at once.</summary>
internal sealed class PremiumDays(PremiumStatusData record) : ItemHolder(record)
{
    public override void Add(InventoryItem item, string placement) => record.UnclaimedPremiumStatusDays.Value += item.Count;
}

/// <summary>Tickets are spent where the battle begins.</summary>
internal sealed class Tickets(ISaveData record, Action<int> add) : ItemHolder(record)
{
    public override void Add(InventoryItem item, string placement) => add(item.Count);
}

internal sealed class TesterPass(TestSitePlayerData record) : ItemHolder(record)
{
    public override void Add(InventoryItem item, string placement) => record.HasPassUnlocked = true;
}
