namespace Corvane.Data;

/// <summary>
/// Calculates 64-bit FNV-1a hashes. Unlike those of .NET, they are the same in every run and on every computer, so that they can be saved.
/// </summary>
public static class StableHash64
{
    public const ulong Start = 0xcbf29ce484222325;

    private const ulong Prime = 0x100000001b3;

    /// <summary>Returns the hash after a text was added to it. Null counts like the number 0.</summary>
    public static ulong Add(this ulong hash, string? text)
    {
        if (text is null) return hash.Add(0);
        foreach (var letter in text) hash = hash.Add(letter, bytes: 2);
        return hash;
    }

    public static ulong Add(this ulong hash, int number) => hash.Add((uint)number, bytes: 4);

    public static ulong Add(this ulong hash, long number) => hash.Add((ulong)number, bytes: 8);

    private static ulong Add(this ulong hash, ulong value, int bytes)
    {
        for (; bytes > 0; bytes--, value >>= 8) hash = unchecked((hash ^ (byte)value) * Prime);
        return hash;
    }
}
