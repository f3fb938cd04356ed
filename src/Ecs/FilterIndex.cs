using System.Numerics;

namespace Corvane.Ecs;

/// <summary>
/// Keeps all filters of a world up to date. Changes of entities are noted first, and a commit then checks only the filters that they
/// concern.
/// </summary>
internal sealed class FilterIndex(World world)
{
    private const int End = -1;

    private readonly List<Filter> _filters = [];
    private readonly Dictionary<(ComponentMask Wanted, ComponentMask Refused), Filter> _bySignature = [];

    // These arrays are indexed by the numbers of component types.
    private readonly Filter?[] _single = new Filter[ComponentMask.Capacity];
    private readonly Concerned[] _wanting = new Concerned[ComponentMask.Capacity], _refusing = new Concerned[ComponentMask.Capacity];

    // Which filters contain an entity: a row of bits for each entity.
    private ulong[] _listed = [];
    private int _rowLength;

    private (int Id, int Change)[] _notes = new (int, int)[64];
    private int _noted;

    /// <summary>Notes that a component was added to an entity or removed from it.</summary>
    public void Note(int id, int component)
    {
        if (_noted == _notes.Length) Array.Resize(ref _notes, _noted * 2);
        _notes[_noted++] = (id, component);
    }

    /// <summary>Notes that an entity was disposed of.</summary>
    public void NoteEnd(int id) => Note(id, End);

    /// <summary>Updates the filters after all changes that were noted.</summary>
    public void Commit()
    {
        if (_noted > 0) Settle();
    }

    public Filter Get(ComponentMask wanted, in ComponentMask refused)
    {
        // A filter that wants no component also has to find entities without any. All of them have a life, so it wants that.
        if (wanted == default) wanted.Add(ComponentType<Life>.Index);
        if (_bySignature.TryGetValue((wanted, refused), out var known)) return known;

        var filter = new Filter(world, _filters.Count, wanted, refused);
        _filters.Add(filter);
        _bySignature.Add((wanted, refused), filter);
        var rarest = RarestOf(wanted);
        foreach (var type in wanted) _wanting[type].Add(filter, rarest);
        foreach (var type in refused) _refusing[type].Add(filter, rarest);
        Fill(filter);
        return filter;
    }

    /// <summary>The filter of all entities that have this component.</summary>
    public Filter Get(int component)
    {
        if (_single[component] is { } known) return known;
        ComponentMask wanted = default;
        wanted.Add(component);
        return _single[component] = Get(wanted, default);
    }

    /// <summary>Makes room for this number of entities.</summary>
    public void Reserve(int entities) => Array.Resize(ref _listed, entities * _rowLength);

    private Span<ulong> FiltersOf(int id) => _listed.AsSpan(id * _rowLength, _rowLength);

    private void Settle()
    {
        foreach (var (id, change) in _notes.AsSpan(0, _noted))
        {
            if (change == End)
            {
                Leave(FiltersOf(id), id);
                // Only now can a new entity get this ID, as the filters have contained the old one by it until here.
                world.FreeId(id);
                continue;
            }

            var entity = world.Entities[id];
            entity.HasLost = entity.IsDisposed;
            // If a component was added, filters that want it can only gain the entity, and those that refuse it can only lose it.
            var added = entity.Mask.Has(change);
            Leave((added ? _refusing : _wanting)[change].Filters, id);
            Join((added ? _wanting : _refusing)[change].Candidates, entity);
        }
        _noted = 0;
    }

    private void Leave(ReadOnlySpan<ulong> filters, int id)
    {
        var listed = FiltersOf(id);
        for (var word = 0; word < filters.Length; word++)
        {
            var left = listed[word] & filters[word];
            listed[word] ^= left;
            for (; left != 0; left &= left - 1) _filters[word * 64 + BitOperations.TrailingZeroCount(left)].Leave(id);
        }
    }

    private void Join(ReadOnlySpan<(int Rarest, Filter Filter)> candidates, Entity entity)
    {
        foreach (var (rarest, filter) in candidates)
            if (entity.Mask.Has(rarest) && filter.Fits(entity)) Join(filter, entity.Id);
    }

    private void Join(Filter filter, int id)
    {
        ref var listed = ref FiltersOf(id)[filter.Index / 64];
        if ((listed & 1UL << filter.Index) != 0) return;
        listed |= 1UL << filter.Index;
        filter.Join(id);
    }

    /// <summary>Adds all entities that fit now to a new filter, the oldest first.</summary>
    private void Fill(Filter filter)
    {
        if (_filters.Count > _rowLength * 64) LengthenRows();
        var fitting = new List<Entity>();
        foreach (var entity in world.Entities)
            if (entity is not null && filter.Fits(entity)) fitting.Add(entity);
        foreach (var entity in fitting.OrderBy(entity => entity.Order)) Join(filter, entity.Id);
    }

    private void LengthenRows()
    {
        var longer = new ulong[world.Entities.Length * (_rowLength + 1)];
        for (var id = 0; id < world.Entities.Length; id++) FiltersOf(id).CopyTo(longer.AsSpan(id * (_rowLength + 1)));
        _listed = longer;
        _rowLength++;
    }

    /// <summary>Of the wanted component types, the one that the fewest filters want.</summary>
    private int RarestOf(in ComponentMask wanted)
    {
        var rarest = -1;
        foreach (var type in wanted)
            if (rarest < 0 || _wanting[type].Candidates.Length < _wanting[rarest].Candidates.Length) rarest = type;
        return rarest;
    }

    /// <summary>All filters that want a component type, or all that refuse it.</summary>
    private struct Concerned
    {
        private (int Rarest, Filter Filter)[]? _candidates;
        private ulong[]? _filters;

        /// <summary>The filters, each with the rarest component type that it wants. Most entities lack that one, which is quick to check.</summary>
        public readonly ReadOnlySpan<(int Rarest, Filter Filter)> Candidates => _candidates;

        /// <summary>The same filters as a set of bits, by their indices.</summary>
        public readonly ReadOnlySpan<ulong> Filters => _filters;

        public void Add(Filter filter, int rarest)
        {
            _candidates = [.. _candidates ?? [], (rarest, filter)];
            Array.Resize(ref _filters, filter.Index / 64 + 1);
            _filters[^1] |= 1UL << filter.Index;
        }
    }
}
