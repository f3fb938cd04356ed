using System.Runtime.InteropServices;

namespace Corvane.Engine.Platform;

/// <summary>The memory that images take outside of the game's own objects.</summary>
public static partial class ImageMemory
{
    private const int MapFrom = -3, KeepUpTo = -1;

    /// <summary>
    /// On Linux, large blocks are kept for later once some were freed. Images come in all sizes, and hardly one of these
    /// blocks fits the next: after a change of the window's size much of the memory would never come back. Smaller ones
    /// come and go with each screen that opens, and getting their memory anew would take longer than drawing on it.
    /// </summary>
    public static void GiveBackLargeBlocks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = SetOption(MapFrom, 4 << 20);
            _ = SetOption(KeepUpTo, 32 << 20);
        }
        catch (Exception exception) when (exception is EntryPointNotFoundException or DllNotFoundException)
        {
            // Other libraries give them back by themselves.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
