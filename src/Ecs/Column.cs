using System.Runtime.CompilerServices;

namespace Corvane.Ecs;

/// <summary>The values of one component type, found by entity number.</summary>
internal abstract class Column
{
    /// <summary>Ends the value of an entity that no longer has the component.</summary>
    public abstract void Clear(int id);
}

internal sealed class Column<T> : Column where T : struct, IComponent
{
    // A whole battle fits on the first page, which is the quickest to reach.
    private const int PageSize = 2048;

    private static readonly bool IsDisposable = typeof(IDisposable).IsAssignableFrom(typeof(T));

    // Further pages come as the world grows; none ever moves, so a reference to a component stays good.
    private readonly T[] _first = new T[PageSize];
    private T[][] _further = [];

    public ref T this[int id]
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get
        {
            var first = _first;
            if ((uint)id < (uint)first.Length) return ref first[id];
            return ref Further(id);
        }
    }

    public override void Clear(int id)
    {
        if (IsDisposable) ((IDisposable)this[id]).Dispose();
        if (RuntimeHelpers.IsReferenceOrContainsReferences<T>()) this[id] = default;
    }

    private ref T Further(int id)
    {
        var page = id / PageSize - 1;
        while (_further.Length <= page) _further = [.. _further, new T[PageSize]];
        return ref _further[page][id % PageSize];
    }
}
