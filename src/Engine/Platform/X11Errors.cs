using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Corvane.Engine.Platform;

/// <summary>
/// Makes the program ignore errors that X11 reports, which would otherwise end it. They are harmless: for example, a request about a
/// monitor that was just unplugged comes too late.
/// </summary>
internal static unsafe partial class X11Errors
{
    public static void Forgive() => XSetErrorHandler(&Ignore);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
}
