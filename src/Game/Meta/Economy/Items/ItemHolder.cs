using Corvane.Data;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy.Items;

/// <summary>Knows where the player's items of one kind are kept, and what receiving and spending them means.</summary>
/// <param name="record">What has to be saved after a change.</param>
internal abstract class ItemHolder(ISaveData record)
{
    public ISaveData Record => record;

    /// <summary>How much of it the player has. What nobody can hold, nobody can spend.</summary>
    public virtual int Count(InventoryItem item) => 0;

    /// <param name="placement">Where in the game the item comes from.</param>
    public abstract void Add(InventoryItem item, string placement);

    /// <summary>Tells whoever shows them, once for all items of a reward.</summary>
    public virtual void Tell()
    {
    }

    public virtual void Spend(InventoryItem item, string placement) => throw new NotSupportedException($"{item} cannot be spent.");
}
