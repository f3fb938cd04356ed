using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// The entities that a selector found: a live list that somebody else owns. Walking it is safe while trees change it:
/// newcomers wait for the next walk, and free slots are passed over.
/// </summary>
public readonly struct Selection(IReadOnlyList<Entity?>? entities)
{
    /// <summary>The list itself, to change it; nothing when the selector has found a set or an array.</summary>
    public FastList<Entity>? List => entities as FastList<Entity>;

    public Enumerator GetEnumerator() => new(entities);

    public int Count()
    {
        var count = 0;
        foreach (var _ in this) count++;
        return count;
    }

    public struct Enumerator(IReadOnlyList<Entity?>? entities)
    {
        private readonly int _count = entities?.Count ?? 0;
        private int _next;

        public Entity Current { get; private set; } = null!;

        public bool MoveNext()
        {
            while (_next < _count && _next < entities!.Count)
            {
                if (entities[_next++] is not { } entity) continue;
                Current = entity;
                return true;
            }
            return false;
        }
    }
}
