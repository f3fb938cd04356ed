using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.TestSite;
using Corvane.Data.Saves;
using System.Collections.ObjectModel;

namespace Corvane.Meta.Economy.Items;

/// <summary>Keeps the pieces from which gear is built and upgraded.</summary>
internal sealed class EquipmentPieces(EquipmentsStateData record, EquipmentController controller, GameEventsController events) : ItemHolder(record)
{
    public override int Count(InventoryItem item) => record.Pieces[(EPieceEquipmentType)item.SubType];

    public override void Add(InventoryItem item, string placement)
    {
        var kind = (EPieceEquipmentType)item.SubType;
        record.Pieces[kind] += item.Count;
        events.OnGetEquipmentCard.Raise(new(kind, record.Pieces[kind], placement));
    }

    public override void Tell() => controller.ChangedEquipmentState.Raise();

    public override void Spend(InventoryItem item, string placement) => record.Pieces[(EPieceEquipmentType)item.SubType] -= item.Count;
}

/// <summary>Adds items of gear. The count of such an item is its level.</summary>
internal sealed class Equipments(EquipmentsStateData record, EquipmentController controller) : ItemHolder(record)
{
    public override void Add(InventoryItem item, string placement) => controller.AddState((EEquipmentType)item.SubType, item.Count);
}

/// <summary>The avatars or the frames that the player owns, each at most once.</summary>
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

/// <summary>Keeps the emoji that the player owns.</summary>
internal sealed class Emojis(EmojisStateData record) : ItemHolder(record)
{
    public override int Count(InventoryItem item) => record.FindById(item.SubType).Found ? 1 : 0;

    public override void Add(InventoryItem item, string placement)
    {
        if (Count(item) == 0) record.AddEmoji(new() { Id = item.SubType, Found = true, IsNew = true });
    }

    public override void Spend(InventoryItem item, string placement) => record.FindById(item.SubType).Found = false;
}

/// <summary>Adds days of premium status, which start right away.</summary>
internal sealed class PremiumDays(PremiumStatusData record) : ItemHolder(record)
{
    public override void Add(InventoryItem item, string placement) => record.UnclaimedPremiumStatusDays.Value += item.Count;
}

/// <summary>Adds tickets of one kind. They are spent through the service of their feature, not here.</summary>
internal sealed class Tickets(ISaveData record, Action<int> add) : ItemHolder(record)
{
    public override void Add(InventoryItem item, string placement) => add(item.Count);
}

/// <summary>Unlocks the pass of the test site. It can't be taken back.</summary>
internal sealed class TesterPass(TestSitePlayerData record) : ItemHolder(record)
{
    public override void Add(InventoryItem item, string placement) => record.HasPassUnlocked = true;
}
