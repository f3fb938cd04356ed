namespace Corvane.Ecs;

/// <summary>
/// The entities that have certain components and lack others, in the order in which they began to fit. The filter only changes between
/// systems, so entities can be changed and disposed of while it is enumerated.
/// </summary>
public sealed class Filter
{
    private readonly World _world;
    private readonly ComponentMask _wanted, _caredFor;
    private int[] _ids = new int[8];

    internal Filter(World world, int index, in ComponentMask wanted, in ComponentMask refused) =>
        (_world, Index, _wanted, _caredFor) = (world, index, wanted, wanted | refused);

    /// <summary>How many entities the filter had when the running system began.</summary>
    public int Count { get; private set; }

    public bool IsEmpty => First is null;

    /// <summary>The first entity; null if there is none.</summary>
    public Entity? First
    {
        get
        {
            foreach (var entity in this) return entity;
            return null;
        }
    }

    /// <summary>
    /// The entity at an index below <see cref="Count"/>. Unlike those of an enumeration, it may have been disposed of since the running
    /// system began.
    /// </summary>
    public Entity this[int index] => _world.Entities[_ids.AsSpan(0, Count)[index]];

    internal int Index { get; }

    /// <summary>
    /// Enumerates the entities. Those that were disposed of or have lost a wanted component since the running system began are left out.
    /// </summary>
    public Enumerator GetEnumerator() => new(this);

    internal bool Fits(Entity entity) => entity.Mask.Fits(_wanted, _caredFor);

    internal void Join(int id)
    {
        if (Count == _ids.Length) Array.Resize(ref _ids, Count * 2);
        _ids[Count++] = id;
    }

    internal void Leave(int id)
    {
        var ids = _ids.AsSpan(0, Count--);
        var at = ids.IndexOf(id);
        ids[(at + 1)..].CopyTo(ids[at..]);
    }

    public ref struct Enumerator
    {
        private readonly Filter _filter;
        private readonly Entity[] _entities;
        private readonly ReadOnlySpan<int> _ids;
        private int _next;

        internal Enumerator(Filter filter)
        {
            _filter = filter;
            _entities = filter._world.Entities;
            _ids = filter._ids.AsSpan(0, filter.Count);
        }

        public Entity Current { get; private set; } = null!;

        public bool MoveNext()
        {
            while ((uint)_next < (uint)_ids.Length)
            {
                Current = _entities[_ids[_next++]];
                if (!Current.HasLost || Current.Mask.Fits(_filter._wanted, _filter._wanted)) return true;
            }
            return false;
        }
    }
}
