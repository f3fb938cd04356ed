using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// The entities that a selector has found. It is a view of a list that may change during a loop: the loop skips empty slots, and entities
/// that were added after it began.
/// </summary>
public readonly struct Selection(IReadOnlyList<Entity?>? entities)
{
    /// <summary>The list behind the selection, for steps that change it. Null if it isn't a <see cref="FastList{T}"/>.</summary>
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
