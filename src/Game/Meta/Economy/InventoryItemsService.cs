using Corvane.Data;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy.Items;

namespace Corvane.Meta.Economy;

/// <summary>Gives items to the player and takes them from him. Nothing else should change what he owns.</summary>
public sealed class InventoryItemsService
{
    private readonly Dictionary<EInventoryType, ItemHolder> _holders;
    private readonly RewardUnpacker _unpacker;
    private readonly LocalStorage _storage;
    private readonly ILogger _logger;
    private readonly Errors _errors;

    public InventoryItemsService(ItemHolders holders, RewardUnpacker unpacker, LocalStorage storage, ILogger logger, Errors errors) =>
        (_holders, _unpacker, _storage, _logger, _errors) = (holders.ByType, unpacker, storage, logger, errors);

    /// <summary>Merges equal items into one with the sum of their counts. Gear is never merged, because its count is a level.</summary>
    public static List<InventoryItem> Collapse(IEnumerable<InventoryItem> items)
    {
        var collapsed = new List<InventoryItem>();
        foreach (var item in items)
        {
            if (item.InventoryType != EInventoryType.Equipment && collapsed.Find(item.SameTypeAndSubtype) is { } same) same.Count += item.Count;
            else collapsed.Add(new(item));
        }
        return collapsed;
    }

    /// <summary>Opens chests and draws random cards and pieces. Items that are already unpacked are returned as they are.</summary>
    public List<InventoryItem> GetUnpackItems(IEnumerable<InventoryItem> items) => _unpacker.Unpack(items);

    /// <summary>Unpacks the items and gives them to the player.</summary>
    /// <param name="placement">Where in the game the reward comes from, for the analytics.</param>
    /// <returns>The unpacked items that the player received.</returns>
    public List<InventoryItem> PipelineApplyReward(IEnumerable<InventoryItem> items, string placement)
    {
        var unpacked = Collapse(GetUnpackItems(items));
        ApplyReward(unpacked, placement);
        return unpacked;
    }

    public List<InventoryItem> PipelineApplyReward(InventoryItem item, string placement) => PipelineApplyReward([item], placement);

    /// <summary>Gives unpacked items to the player. If one of them fails, the error is logged and the others are still given.</summary>
    public void ApplyReward(IEnumerable<InventoryItem> items, string placement)
    {
        var changed = new HashSet<ItemHolder>();
        foreach (var item in items)
        {
            if (!_holders.TryGetValue(item.InventoryType, out var holder))
            {
                _logger.PrintError($"Nobody can keep {item}.");
                continue;
            }
            changed.Add(holder);
            _storage.Save(holder.Record);
            _errors.Guard($"{item.InventoryType} from {placement}", () => holder.Add(item, placement));
        }
        foreach (var holder in changed) _errors.Guard($"News of {holder.GetType().Name}", holder.Tell);
    }

    /// <summary>Whether the player can own such an item. False for chests and random cards, which have to be unpacked first.</summary>
    public bool CanKeep(InventoryItem item) => _holders.ContainsKey(item.InventoryType);

    public int CountOf(InventoryItem item) => _holders.TryGetValue(item.InventoryType, out var holder) ? holder.Count(item) : 0;

    public bool HasItem(InventoryItem item) => CountOf(item) >= item.Count;

    /// <summary>Takes the item from the player. Returns false if he has too few of it.</summary>
    public bool TrySpend(InventoryItem cost, string placement) => Spend([cost], placement);

    /// <summary>Takes all the items from the player, or none if he can't afford them all. Returns whether he could.</summary>
    public bool Spend(IEnumerable<InventoryItem> cost, string placement)
    {
        var price = Collapse(cost);
        if (!price.TrueForAll(HasItem)) return false;
        foreach (var item in price)
        {
            var holder = _holders[item.InventoryType];
            holder.Spend(item, placement);
            _storage.Save(holder.Record);
        }
        return true;
    }
}
