using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Corvane.Engine.Platform;

/// <summary>
/// A request that comes too late, such as one about a monitor that was just unplugged, is no harm. But unless somebody else takes
/// the answer, X11 ends the program.
/// </summary>
internal static unsafe partial class X11Errors
{
    public static void Forgive() => XSetErrorHandler(&Ignore);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
}
