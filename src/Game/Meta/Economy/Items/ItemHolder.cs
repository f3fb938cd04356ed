using Corvane.Data;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy.Items;

/// <summary>Adds, counts and spends the player's items of one type, each in its own record of the save.</summary>
/// <param name="record">The record of the save that is saved after each change.</param>
internal abstract class ItemHolder(ISaveData record)
{
    public ISaveData Record => record;

    /// <summary>Returns how much of the item the player has. Stays 0 for types that can't be spent.</summary>
    public virtual int Count(InventoryItem item) => 0;

    /// <param name="placement">Where in the game the item comes from, for the analytics.</param>
    public abstract void Add(InventoryItem item, string placement);

    /// <summary>Notifies listeners that the items changed. Called once for each reward, after all its items were added.</summary>
    public virtual void Tell()
    {
    }

    /// <summary>Takes the item from the player. The caller has to make sure that he has enough.</summary>
    public virtual void Spend(InventoryItem item, string placement) => throw new NotSupportedException($"{item} cannot be spent.");
}
