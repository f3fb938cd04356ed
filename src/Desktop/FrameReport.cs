using Corvane.Engine;
using Corvane.Engine.Platform;

namespace Corvane.Desktop;

/// <summary>Logs how long a number of frames have taken, and then closes the game.</summary>
internal sealed class FrameReport(int frames, ILogger logger)
{
    /// <summary>How many frames aren't counted at first, as they load pictures and compile code.</summary>
    private const int WarmUp = 120;

    private readonly List<double> _times = new(frames);
    private int _frame;
    private long _allocated;
    private TimeSpan _used;

    public void Count(double milliseconds)
    {
        if (++_frame > WarmUp) _times.Add(milliseconds);
        else (_allocated, _used) = (GC.GetAllocatedBytesForCurrentThread(), Environment.CpuUsage.TotalTime);
        if (_times.Count == frames) Tell();
    }

    private void Tell()
    {
        var allocated = GC.GetAllocatedBytesForCurrentThread() - _allocated;
        // On a machine that is busy with other things, the processor time is more reliable than the duration.
        var used = (Environment.CpuUsage.TotalTime - _used).TotalMilliseconds;
        _times.Sort();
        logger.Print($"{frames} frames: median {_times[frames / 2]:0.0} ms, 95 of 100 within {_times[frames * 95 / 100]:0.0} ms, all within {_times[^1]:0} ms, "
            + $"{used / frames:0.0} ms of processor time and {allocated / frames} bytes a frame, {Environment.WorkingSet >> 20} MB");
        Window.Close();
    }
}
