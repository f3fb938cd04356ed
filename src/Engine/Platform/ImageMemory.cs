using System.Runtime.InteropServices;

namespace Corvane.Engine.Platform;

/// <summary>The memory that images have left. Only Linux has to be asked for it: other systems get it back by themselves.</summary>
public static unsafe class ImageMemory
{
    private const int FramesUntilGivenBack = 60, OwnBlocksFrom = -3;

    private static readonly nint Library = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) ? library : 0;

    private static readonly delegate* unmanaged<nuint, int> Trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");

    private static int s_frames;

    /// <summary>At the start, before there is any image. Large ones get blocks of their own: between others, more and more would stay empty.</summary>
    public static void Prepare()
    {
        var setOption = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (setOption != null) _ = setOption(OwnBlocksFrom, 1 << 20);
    }

    /// <summary>To be called after each frame. Once a second, the system gets what is free: after a whole scene, that takes longer than a frame has.</summary>
    public static void GiveBack()
    {
        if (Trim != null && ++s_frames % FramesUntilGivenBack == 0) Task.Run(static () => Trim(0));
    }

    private static nint Find(string name) => Library != 0 && NativeLibrary.TryGetExport(Library, name, out var function) ? function : 0;
}
