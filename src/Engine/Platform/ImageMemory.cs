using System.Runtime.InteropServices;

namespace Corvane.Engine.Platform;

/// <summary>The memory that images have left.</summary>
public static unsafe class ImageMemory
{
    private const int FramesUntilGivenBack = 60;

    /// <summary>Linux keeps it, in pieces between what is still in use. Other systems get it back by themselves.</summary>
    private static readonly delegate* unmanaged<nuint, int> Trim =
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "malloc_trim", out var trim)
            ? (delegate* unmanaged<nuint, int>)trim
            : null;

    private static int s_frames;

    /// <summary>For the game's own thread, after each frame. Once a second, the system gets what is free: that takes a millisecond.</summary>
    public static void GiveBack()
    {
        if (Trim != null && ++s_frames % FramesUntilGivenBack == 0) _ = Trim(0);
    }
}
