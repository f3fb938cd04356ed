using System.Runtime.CompilerServices;

namespace Corvane.Ecs;

/// <summary>The values of one component type in a world, indexed by the entities' IDs.</summary>
internal abstract class Column
{
    /// <summary>Resets the value of an entity that no longer has the component, and disposes of it if it is <see cref="IDisposable"/>.</summary>
    public abstract void Clear(int id);
}

internal sealed class Column<T> : Column where T : struct, IComponent
{
    // All entities of a battle fit into the first page, which is the fastest to access.
    private const int PageSize = 2048;

    private static readonly bool IsDisposable = typeof(IDisposable).IsAssignableFrom(typeof(T));

    // Further pages are added when the world grows. They never move, so a reference to a component stays valid.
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
