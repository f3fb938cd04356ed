using Corvane.Data;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy.Items;

namespace Corvane.Meta.Economy;

/// <summary>The only way by which items come to the player and leave him.</summary>
public sealed class InventoryItemsService
{
    private readonly Dictionary<EInventoryType, ItemHolder> _holders;
    private readonly RewardUnpacker _unpacker;
    private readonly LocalStorage _storage;
    private readonly ILogger _logger;
    private readonly Errors _errors;

    public InventoryItemsService(ItemHolders holders, RewardUnpacker unpacker, LocalStorage storage, ILogger logger, Errors errors) =>
        (_holders, _unpacker, _storage, _logger, _errors) = (holders.ByType, unpacker, storage, logger, errors);

    /// <summary>Adds up what is equal. Pieces of equipment stay apart, for their count is a level.</summary>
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

    /// <summary>Opens chests and draws the random cards and pieces. Unpacking twice is harmless.</summary>
    public List<InventoryItem> GetUnpackItems(IEnumerable<InventoryItem> items) => _unpacker.Unpack(items);

    /// <summary>Pays a reward, whatever it holds.</summary>
    /// <param name="placement">Where in the game it comes from.</param>
    /// <returns>What the player received in the end.</returns>
    public List<InventoryItem> PipelineApplyReward(IEnumerable<InventoryItem> items, string placement)
    {
        var unpacked = Collapse(GetUnpackItems(items));
        ApplyReward(unpacked, placement);
        return unpacked;
    }

    public List<InventoryItem> PipelineApplyReward(InventoryItem item, string placement) => PipelineApplyReward([item], placement);

    /// <summary>Pays items that were unpacked before. Whatever fails with one, the others come all the same.</summary>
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

    /// <summary>Chests and random cards are to be unpacked first.</summary>
    public bool CanKeep(InventoryItem item) => _holders.ContainsKey(item.InventoryType);

    public int CountOf(InventoryItem item) => _holders.TryGetValue(item.InventoryType, out var holder) ? holder.Count(item) : 0;

    public bool HasItem(InventoryItem item) => CountOf(item) >= item.Count;

    public bool TrySpend(InventoryItem cost, string placement) => Spend([cost], placement);

    /// <summary>Pays the whole price or nothing of it.</summary>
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
