using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Corvane.Bench;

/// <summary>The processor time of the current thread. It tells what a frame costs, even if the machine is busy with other things.</summary>
internal static unsafe partial class ThreadClock
{
    /// <summary>The number that Linux has for this clock.</summary>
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
