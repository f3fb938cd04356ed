using System.Numerics;

namespace Corvane.Ecs;

/// <summary>A filter's conditions, kept side by side with those that a change of the same component concerns.</summary>
internal readonly record struct Rule(Filter Filter, ComponentMask Wanted, ComponentMask CaredFor);

/// <summary>All filters of a world. It notes what changes, and at a commit looks only at the filters that the changes concern.</summary>
internal sealed class FilterIndex(World world)
{
    // Stand in a note for the component type when the change is the entity itself.
    private const int Created = -1, Disposed = -2;

    private readonly List<Filter> _filters = [];
    private readonly Dictionary<(ComponentMask Wanted, ComponentMask Refused), Filter> _bySignature = [];

    // By component type; those that want nothing also look at entities that never had a component.
    private readonly Rule[]?[] _wanting = new Rule[ComponentMask.Capacity][], _refusing = new Rule[ComponentMask.Capacity][];
    private Rule[] _wantingNothing = [];

    // Which filters list an entity: a row of bits for each entity.
    private ulong[] _listed = [];
    private int _rowLength;

    private (int Id, int Change)[] _notes = new (int, int)[64];
    private int _noted;

    public void Note(int id, int component)
    {
        if (_noted == _notes.Length) Array.Resize(ref _notes, _noted * 2);
        _notes[_noted++] = (id, component);
    }

    public void NoteCreated(int id) => Note(id, Created);
    public void NoteDisposed(int id) => Note(id, Disposed);

    public void Commit()
    {
        if (_noted > 0) Settle();
    }

    public Filter Get(in ComponentMask wanted, in ComponentMask refused)
    {
        if (_bySignature.TryGetValue((wanted, refused), out var known)) return known;

        var filter = new Filter(world, _filters.Count, wanted, refused);
        _bySignature.Add((wanted, refused), filter);
        _filters.Add(filter);
        foreach (var type in wanted) _wanting[type] = [.. _wanting[type] ?? [], filter.Rule];
        foreach (var type in refused) _refusing[type] = [.. _refusing[type] ?? [], filter.Rule];
        if (wanted == default) _wantingNothing = [.. _wantingNothing, filter.Rule];
        Fill(filter);
        return filter;
    }

    /// <summary>Makes room for as many entities.</summary>
    public void Reserve(int entities) => Array.Resize(ref _listed, entities * _rowLength);

    private void Settle()
    {
        foreach (var (id, change) in _notes.AsSpan(0, _noted))
        {
            var listed = _listed.AsSpan(id * _rowLength, _rowLength);
            var entity = world.Entities[id];
            if (entity.IsDisposed)
            {
                if (change == Disposed) LeaveAll(id, listed);
                continue;
            }

            entity.HasLost = false;
            if (change == Created)
            {
                JoinFitting(_wantingNothing, entity, listed);
                continue;
            }
            // Whoever wants an added component can only win the entity, whoever refuses it only lose it.
            var added = entity.Mask.Has(change);
            LeaveFormer(added ? _refusing[change] : _wanting[change], id, listed);
            JoinFitting(added ? _wanting[change] : _refusing[change], entity, listed);
        }
        _noted = 0;
    }

    private static void JoinFitting(Rule[]? rules, Entity entity, Span<ulong> listed)
    {
        foreach (ref readonly var rule in rules.AsSpan())
            if (entity.Mask.Fits(rule.Wanted, rule.CaredFor)) Join(rule.Filter, entity.Id, listed);
    }

    private static void Join(Filter filter, int id, Span<ulong> listed)
    {
        ref var bits = ref listed[filter.Index / 64];
        var bit = 1UL << filter.Index;
        if ((bits & bit) != 0) return;
        bits |= bit;
        filter.Join(id);
    }

    private static void LeaveFormer(Rule[]? rules, int id, Span<ulong> listed)
    {
        foreach (ref readonly var rule in rules.AsSpan())
        {
            ref var bits = ref listed[rule.Filter.Index / 64];
            var bit = 1UL << rule.Filter.Index;
            if ((bits & bit) == 0) continue;
            bits &= ~bit;
            rule.Filter.Leave(id);
        }
    }

    /// <summary>Only now may a new entity take the number: until here the filters still listed the old one by it.</summary>
    private void LeaveAll(int id, Span<ulong> listed)
    {
        for (var word = 0; word < listed.Length; word++)
            for (var bits = listed[word]; bits != 0; bits &= bits - 1)
                _filters[word * 64 + BitOperations.TrailingZeroCount(bits)].Leave(id);
        listed.Clear();
        world.FreeId(id);
    }

    /// <summary>A filter built in mid-battle starts with the entities that fit now, oldest first.</summary>
    private void Fill(Filter filter)
    {
        if (_filters.Count > _rowLength * 64) WidenRows();
        var fitting = new List<Entity>();
        foreach (var entity in world.Entities)
            if (entity.IsValid() && entity.Mask.Fits(filter.Rule.Wanted, filter.Rule.CaredFor)) fitting.Add(entity);
        foreach (var entity in fitting.OrderBy(entity => entity.Order))
            Join(filter, entity.Id, _listed.AsSpan(entity.Id * _rowLength, _rowLength));
    }

    private void WidenRows()
    {
        var wider = new ulong[world.Entities.Length * (_rowLength + 1)];
        for (var id = 0; id < world.Entities.Length; id++)
            _listed.AsSpan(id * _rowLength, _rowLength).CopyTo(wider.AsSpan(id * (_rowLength + 1)));
        _listed = wider;
        _rowLength++;
    }
}
