using System.Collections;

namespace Corvane.Ecs;

/// <summary>A set of entities, in the order in which they were added. It is meant for a few of them, as each search looks at all.</summary>
public sealed class EntitySet : IReadOnlyList<Entity>
{
    private readonly FastList<Entity> _order = new();

    public int Count => _order.Length;

    public Entity this[int index] => _order[index];

    public bool Contains(Entity entity) => _order.IndexOf(entity) >= 0;

    /// <returns>False if the entity was already in the set.</returns>
    public bool Add(Entity entity)
    {
        if (Contains(entity)) return false;
        _order.Add(entity);
        return true;
    }

    public bool Remove(Entity entity) => _order.Remove(entity);

    /// <summary>Removes all entities that were disposed of.</summary>
    public void RemoveDead()
    {
        for (var i = _order.Length - 1; i >= 0; i--)
            if (!_order[i].IsValid()) _order.RemoveAt(i);
    }

    public void Clear() => _order.Clear();

    public FastList<Entity>.Enumerator GetEnumerator() => _order.GetEnumerator();

    IEnumerator<Entity> IEnumerable<Entity>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
