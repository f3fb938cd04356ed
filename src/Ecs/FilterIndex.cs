using System.Numerics;

namespace Corvane.Ecs;

/// <summary>All filters of a world. It notes what changes, and at a commit looks only at the filters that the changes concern.</summary>
internal sealed class FilterIndex(World world)
{
    private const int End = -1;

    private readonly List<Filter> _filters = [];
    private readonly Dictionary<(ComponentMask Wanted, ComponentMask Refused), Filter> _bySignature = [];

    // By component type.
    private readonly Filter?[] _single = new Filter[ComponentMask.Capacity];
    private readonly Concerned[] _wanting = new Concerned[ComponentMask.Capacity], _refusing = new Concerned[ComponentMask.Capacity];

    // Which filters list an entity: a row of bits for each entity.
    private ulong[] _listed = [];
    private int _rowLength;

    private (int Id, int Change)[] _notes = new (int, int)[64];
    private int _noted;

    /// <summary>Notes that an entity has won or lost a component.</summary>
    public void Note(int id, int component)
    {
        if (_noted == _notes.Length) Array.Resize(ref _notes, _noted * 2);
        _notes[_noted++] = (id, component);
    }

    public void NoteEnd(int id) => Note(id, End);

    public void Commit()
    {
        if (_noted > 0) Settle();
    }

    public Filter Get(ComponentMask wanted, in ComponentMask refused)
    {
        // A filter that only refuses has to find entities that never had a component: they all have a life.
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

    /// <summary>The filter that only wants this component.</summary>
    public Filter Get(int component)
    {
        if (_single[component] is { } known) return known;
        ComponentMask wanted = default;
        wanted.Add(component);
        return _single[component] = Get(wanted, default);
    }

    /// <summary>Makes room for as many entities.</summary>
    public void Reserve(int entities) => Array.Resize(ref _listed, entities * _rowLength);

    private Span<ulong> FiltersOf(int id) => _listed.AsSpan(id * _rowLength, _rowLength);

    private void Settle()
    {
        foreach (var (id, change) in _notes.AsSpan(0, _noted))
        {
            if (change == End)
            {
                Leave(FiltersOf(id), id);
                // Only now may a new entity take the number: until here the filters listed the old one by it.
                world.FreeId(id);
                continue;
            }

            var entity = world.Entities[id];
            entity.HasLost = entity.IsDisposed;
            // Whoever wants an added component can only win the entity, whoever refuses it only lose it.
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

    /// <summary>A filter built in mid-battle starts with the entities that fit now, oldest first.</summary>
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

    private int RarestOf(in ComponentMask wanted)
    {
        var rarest = -1;
        foreach (var type in wanted)
            if (rarest < 0 || _wanting[type].Candidates.Length < _wanting[rarest].Candidates.Length) rarest = type;
        return rarest;
    }

    /// <summary>The filters that a change of one component concerns.</summary>
    private struct Concerned
    {
        private (int Rarest, Filter Filter)[]? _candidates;
        private ulong[]? _filters;

        /// <summary>Each with the wanted component that the fewest filters want: most entities lack it, which is quick to see.</summary>
        public readonly ReadOnlySpan<(int Rarest, Filter Filter)> Candidates => _candidates;

        /// <summary>The same filters as bits.</summary>
        public readonly ReadOnlySpan<ulong> Filters => _filters;

        public void Add(Filter filter, int rarest)
        {
            _candidates = [.. _candidates ?? [], (rarest, filter)];
            Array.Resize(ref _filters, filter.Index / 64 + 1);
            _filters[^1] |= 1UL << filter.Index;
        }
    }
}
