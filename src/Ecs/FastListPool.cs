namespace Corvane.Ecs;

/// <summary>
/// Lends lists to systems that need one for a short while, so that none has to be allocated. A list is empty when it is lent. After it was
/// returned, it can be read until it is lent again.
/// </summary>
/// <param name="defaultPoolCapacity">How many returned lists the pool has room for at first.</param>
/// <param name="poolMaxCount">How many returned lists the pool keeps at most.</param>
/// <param name="listItemsCount">The capacity of a new list.</param>
public class FastListPool<TItem>(int defaultPoolCapacity, int poolMaxCount, int listItemsCount)
{
    private readonly Stack<FastList<TItem>> _returned = new(defaultPoolCapacity);
    private readonly HashSet<FastList<TItem>> _known = new(defaultPoolCapacity);

    public FastList<TItem> Get()
    {
        if (!_returned.TryPop(out var list)) return new(listItemsCount);
        _known.Remove(list);
        list.Clear();
        return list;
    }

    public void Release(FastList<TItem> list)
    {
        if (_known.Contains(list)) throw new InvalidOperationException("The list was already returned: it would be lent to two systems at once.");
        if (_returned.Count == poolMaxCount) return;
        _returned.Push(list);
        _known.Add(list);
    }
}
