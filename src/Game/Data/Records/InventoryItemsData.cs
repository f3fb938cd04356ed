using System.Collections.ObjectModel;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

[Saved("inventory_items_data")]
public sealed class InventoryItemsData : ISaveData
{
    /// <summary>Random pieces received so far: the first 300 all serve one slot.</summary>
    public ReactiveProperty<int> EarnedRandomEquipmentPieces { get; } = new();

    public ObservableCollection<int> AvatarsIds { get; } = [];

    public ObservableCollection<int> NewAvatarsIds { get; } = [];

    public ObservableCollection<int> AvatarFramesIds { get; } = [];

    public ObservableCollection<int> NewAvatarFramesIds { get; } = [];

    public bool HasAvatar(int id) => AvatarsIds.Contains(id);

    public bool HasAvatarFrame(int id) => AvatarFramesIds.Contains(id);
}
