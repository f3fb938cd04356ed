using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Corvane.Ecs;

/// <summary>A set of component types, with one bit for each. An entity holds it directly, so that reading it needs no further cache line.</summary>
internal record struct ComponentMask
{
    public const int Words = 16;
    public const int Capacity = Words * 64;

    private Vector256<ulong> _0, _1, _2, _3;

    [UnscopedRef]
    public ref ulong this[int word]
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => ref Unsafe.Add(ref Unsafe.As<ComponentMask, ulong>(ref this), word);
    }

    public bool Has(int type) => (this[type / 64] & 1UL << type) != 0;

    public void Add(int type) => this[type / 64] |= 1UL << type;

    /// <summary>Whether, of all types in <paramref name="caredFor"/>, this set has exactly those in <paramref name="wanted"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public readonly bool Fits(in ComponentMask wanted, in ComponentMask caredFor) =>
        ((_0 ^ wanted._0) & caredFor._0 | (_1 ^ wanted._1) & caredFor._1 | (_2 ^ wanted._2) & caredFor._2 | (_3 ^ wanted._3) & caredFor._3) == default;

    public static ComponentMask operator |(in ComponentMask a, in ComponentMask b) =>
        new() { _0 = a._0 | b._0, _1 = a._1 | b._1, _2 = a._2 | b._2, _3 = a._3 | b._3 };

    /// <summary>Enumerates the numbers of the types in this set. Changes that are made meanwhile aren't seen.</summary>
    public readonly Enumerator GetEnumerator() => new(this);

    public struct Enumerator(ComponentMask mask)
    {
        private ComponentMask _left = mask;
        private int _word;

        public int Current { get; private set; }

        public bool MoveNext()
        {
            for (; _word < Words; _word++)
            {
                ref var bits = ref _left[_word];
                if (bits == 0) continue;
                Current = _word * 64 + BitOperations.TrailingZeroCount(bits);
                bits &= bits - 1;
                return true;
            }
            return false;
        }
    }
}
