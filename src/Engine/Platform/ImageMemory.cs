using System.Runtime.InteropServices;

namespace Corvane.Engine.Platform;

/// <summary>The memory that images take outside of the game's own objects. Only on Linux it has to be asked for: other systems get it back by themselves.</summary>
public static partial class ImageMemory
{
    private const int MapFrom = -3, KeepUpTo = -1, MostHeaps = -8;

    private static bool s_isKept = OperatingSystem.IsLinux();

    /// <summary>
    /// Large blocks are kept for later once some were freed. Images come in all sizes, and hardly one of these blocks fits
    /// the next: after a change of the window's size much of the memory would never come back. Smaller ones come and go
    /// with each screen that opens, and getting their memory anew would take longer than drawing on it. Threads that paint
    /// have heaps of their own, whose free end nobody can ask for later: it grew by a few megabytes with each battle.
    /// </summary>
    public static void GiveBackLargeBlocks() => Ask(static () =>
    {
        _ = SetOption(MapFrom, 4 << 20);
        _ = SetOption(KeepUpTo, 1 << 20);
        _ = SetOption(MostHeaps, 2);
    });

    /// <summary>Gives back what is free now, also between blocks that are in use.</summary>
    public static void GiveBackFreeBlocks() => Ask(static () => _ = Trim(0));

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
}
