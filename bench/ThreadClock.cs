using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Corvane.Bench;

/// <summary>The processor time of this thread: what a frame costs, also on a machine that is busy with other things.</summary>
internal static unsafe partial class ThreadClock
{
    private const int ThreadTime = 3;

    public static double Milliseconds
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
            var time = stackalloc long[2];
            _ = GetTime(ThreadTime, time);
            return time[0] * 1e3 + time[1] / 1e6;
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, long* time);
}
