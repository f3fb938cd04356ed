using System.Collections;

namespace Corvane.Ecs;

/// <summary>Entities, each once, in the order in which they were added. Meant for a few: it looks through all of them.</summary>
public sealed class EntitySet : IReadOnlyList<Entity>
{
    private readonly FastList<Entity> _order = new();

    public int Count => _order.Length;

    public Entity this[int index] => _order[index];

    public bool Contains(Entity entity) => _order.IndexOf(entity) >= 0;

    /// <summary>Returns whether the entity is new here.</summary>
    public bool Add(Entity entity)
    {
        if (Contains(entity)) return false;
        _order.Add(entity);
        return true;
    }

    public bool Remove(Entity entity) => _order.Remove(entity);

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
