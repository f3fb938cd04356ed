using System.Runtime.InteropServices;

namespace Corvane.Engine.Platform;

/// <summary>Gives the memory of freed images back to the system. Only Linux needs this.</summary>
public static unsafe class ImageMemory
{
    /// <summary>How many frames pass until memory is given back, and the C library's number for the option that <see cref="Prepare"/> sets.</summary>
    private const int FramesUntilGivenBack = 60, OwnBlocksFrom = -3;

    private static readonly nint Library = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) ? library : 0;

    private static readonly delegate* unmanaged<nuint, int> Trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");

    private static int s_frames;

    /// <summary>
    /// Has the C library keep each large image in a block of its own, which can be given back. Between other blocks, more and more memory
    /// would stay unused. Must be called before there are any images.
    /// </summary>
    public static void Prepare()
    {
        var setOption = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (setOption != null) _ = setOption(OwnBlocksFrom, 1 << 20);
    }

    /// <summary>
    /// Gives free memory back to the system once a second. Called after each frame. It runs on another thread, as it may take longer than a
    /// frame.
    /// </summary>
    public static void GiveBack()
    {
        if (Trim != null && ++s_frames % FramesUntilGivenBack == 0) Task.Run(static () => Trim(0));
    }

    private static nint Find(string name) => Library != 0 && NativeLibrary.TryGetExport(Library, name, out var function) ? function : 0;
}
