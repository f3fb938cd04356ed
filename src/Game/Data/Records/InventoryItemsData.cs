using System.Collections.ObjectModel;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

/// <summary>A record of the save: the avatars and frames that the player owns.</summary>
[Saved("inventory_items_data")]
public sealed class InventoryItemsData : ISaveData
{
    /// <summary>How many random gear pieces the player has got. The first ones aren't really random, but all for one slot.</summary>
    public ReactiveProperty<int> EarnedRandomEquipmentPieces { get; } = new();

    public ObservableCollection<int> AvatarsIds { get; } = [];

    /// <summary>The ids of the avatars that the player hasn't looked at yet.</summary>
    public ObservableCollection<int> NewAvatarsIds { get; } = [];

    public ObservableCollection<int> AvatarFramesIds { get; } = [];

    /// <summary>The ids of the frames that the player hasn't looked at yet.</summary>
    public ObservableCollection<int> NewAvatarFramesIds { get; } = [];

    public bool HasAvatar(int id) => AvatarsIds.Contains(id);

    public bool HasAvatarFrame(int id) => AvatarFramesIds.Contains(id);
}
