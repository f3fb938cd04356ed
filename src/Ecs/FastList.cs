using System.Collections;

namespace Corvane.Ecs;

/// <summary>A list whose array can be accessed directly, for lists that are read many times a frame.</summary>
public sealed class FastList<T> : IReadOnlyList<T>
{
    /// <summary>The array that holds the items. Only its first <see cref="Length"/> places are in use.</summary>
    public T[] Data;
    public int Length;

    public FastList(int capacity = 4) => Data = capacity == 0 ? [] : new T[capacity];

    public int Capacity => Data.Length;

    int IReadOnlyCollection<T>.Count => Length;

    public ref T this[int index] => ref AsSpan()[index];
    T IReadOnlyList<T>.this[int index] => this[index];

    public Span<T> AsSpan() => Data.AsSpan(0, Length);

    public void Add(T item)
    {
        if (Length == Data.Length) Array.Resize(ref Data, Math.Max(4, Length * 2));
        Data[Length++] = item;
    }

    public void AddRange(ReadOnlySpan<T> items)
    {
        if (Length + items.Length > Data.Length) Array.Resize(ref Data, Math.Max(Length + items.Length, Length * 2));
        items.CopyTo(Data.AsSpan(Length));
        Length += items.Length;
    }

    public int IndexOf(T item) => Array.IndexOf(Data, item, 0, Length);

    /// <summary>Removes the first item that equals this one. The others keep their order.</summary>
    public bool Remove(T item)
    {
        var index = IndexOf(item);
        if (index < 0) return false;
        RemoveAt(index);
        return true;
    }

    public void RemoveAt(int index)
    {
        var rest = AsSpan()[index..];
        rest[1..].CopyTo(rest);
        // A free place must not keep an entity in memory.
        Data[--Length] = default!;
    }

    public void Clear()
    {
        AsSpan().Clear();
        Length = 0;
    }

    /// <summary>Enumerates the items. The list may change meanwhile, and items that are added aren't included.</summary>
    public Enumerator GetEnumerator() => new(this);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(FastList<T> list) : IEnumerator<T>
    {
        private readonly int _end = list.Length;
        private int _next;

        public T Current { get; private set; } = default!;

        readonly object? IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_next >= _end || _next >= list.Length) return false;
            Current = list.Data[_next++];
            return true;
        }

        public void Reset() => _next = 0;

        public readonly void Dispose()
        {
        }
    }
}
