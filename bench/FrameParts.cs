using System.Runtime;
using Corvane.Engine.Frame;

namespace Corvane.Bench;

/// <summary>Where the time of the last frame of a window went.</summary>
internal sealed class FrameParts(GameLoop loop)
{
    private TimeSpan _compiling, _collecting;

    public string Read()
    {
        var (compiling, collecting) = (JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
        var parts = $" (step {loop.StepTime.TotalMilliseconds:0}, drawing {loop.DrawTime.TotalMilliseconds:0}; compiling {(compiling - _compiling).TotalMilliseconds:0}, collecting {(collecting - _collecting).TotalMilliseconds:0})";
        (_compiling, _collecting) = (compiling, collecting);
        return parts;
    }
}
