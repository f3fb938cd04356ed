using System.Runtime.InteropServices;

namespace Corvane.Engine.Platform;

/// <summary>The memory that images take outside of the game's own objects. Only on Linux it has to be asked for: other systems get it back by themselves.</summary>
public static partial class ImageMemory
{
    private const int MapFrom = -3, AskFor = -2, KeepUpTo = -1, MostHeaps = -8;

    /// <summary>
    /// The system hands memory out anew page by page. That can take longer than drawing on it, so what is free stays for the next
    /// images until the game takes this much.
    /// </summary>
    private const long Enough = 315L << 20;

    /// <summary>A frame that draws all anew needs some megabytes for a moment: to take them from it each time would hold it up.</summary>
    private const long Passing = 6L << 20;

    /// <summary>About ten seconds.</summary>
    private const int MostUntilTrimmed = 30;

    /// <summary>Bytes that stay free at the end of a heap.</summary>
    private const int Least = 8 << 20, Most = 64 << 20;

    /// <summary>Smaller blocks leave their heap as it is when they become free.</summary>
    private const nuint Noticed = 256 << 10;

    private static long s_left;
    private static int s_untrimmed, s_keptEnd;
    private static bool s_isKept = OperatingSystem.IsLinux();

    /// <summary>
    /// Images come in all sizes. In blocks of their own, they would give back all their memory, only to ask for it again. Threads
    /// that paint have heaps of their own, whose free end nobody can ask for later: it grew by a few megabytes with each battle.
    /// </summary>
    public static void Share() => Ask(static () =>
    {
        _ = SetOption(MapFrom, 32 << 20);
        _ = SetOption(MostHeaps, 2);
        // Software OpenGL needs some megabytes for each frame: in small pieces, it would ask a hundred times.
        _ = SetOption(AskFor, 2 << 20);
        KeepFreeEnds(true);
    });

    /// <summary>Gives back what is free, also between blocks that are in use, if the game has taken much.</summary>
    public static void Tidy() => Ask(static () =>
    {
        var taken = Environment.WorkingSet;
        KeepFreeEnds(taken <= Enough);
        if (taken <= Enough || ++s_untrimmed < MostUntilTrimmed && taken < s_left + Passing) return;
        _ = Trim(0);
        (s_left, s_untrimmed) = (Environment.WorkingSet, 0);
    });

    /// <summary>A thread that has painted keeps megabytes free at the end of its heap. They go back only when it frees something there itself.</summary>
    internal static void TidyThread() => Ask(static () =>
    {
        if (s_keptEnd != Least) return;
        _ = SetOption(KeepUpTo, 0);
        Free(Allocate(Noticed));
        _ = SetOption(KeepUpTo, s_keptEnd);
    });

    /// <summary>The next image of this size gets the space, if it is made at once.</summary>
    internal static void GiveTo(nint space) => Ask(() =>
    {
        KeepFreeEnds(true);
        Free(space);
    });

    /// <summary>Space for an image.</summary>
    /// <returns>Nothing where images take their memory from elsewhere.</returns>
    internal static nint Take(nuint bytes)
    {
        nint space = 0;
        Ask(() => space = Allocate(bytes));
        return space;
    }

    private static void KeepFreeEnds(bool isKept) => _ = SetOption(KeepUpTo, s_keptEnd = isKept ? Most : Least);

    private static void Ask(Action action)
    {
        if (!s_isKept) return;
        try
        {
            action();
        }
        catch (Exception exception) when (exception is EntryPointNotFoundException or DllNotFoundException)
        {
            s_isKept = false;
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);

    [LibraryImport("libc", EntryPoint = "malloc")]
    private static partial nint Allocate(nuint size);

    [LibraryImport("libc", EntryPoint = "free")]
    private static partial void Free(nint block);
}
