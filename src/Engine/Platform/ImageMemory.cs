using System.Runtime.InteropServices;

namespace Corvane.Engine.Platform;

/// <summary>The memory that images take outside of the game's own objects. Only on Linux it has to be asked for: other systems get it back by themselves.</summary>
public static partial class ImageMemory
{
    private const int MostHeaps = -8, FramesUntilGivenBack = 60;

    private static bool s_isKept = OperatingSystem.IsLinux();
    private static int s_frames;

    /// <summary>Before any image is made. Else each thread that paints has a heap of its own, and keeps what is free there.</summary>
    public static void Share() => Ask(static () => _ = SetOption(MostHeaps, 2));

    /// <summary>Once a second, the system gets back what is free, also between blocks that are in use. For the game's own thread, after each frame.</summary>
    public static void GiveBack()
    {
        if (++s_frames % FramesUntilGivenBack == 0) Ask(static () => _ = Trim(0));
    }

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
