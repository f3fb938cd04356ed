using System.Runtime;
using Corvane.Engine.Frame;

namespace Corvane.Bench;

/// <summary>Where the time of the last frame went.</summary>
internal sealed class FrameParts(GameLoop loop)
{
    private TimeSpan _compiled, _collected, _compiling, _collecting;

    /// <summary>Call it after each frame.</summary>
    public void Count()
    {
        var (compiled, collected) = (JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
        (_compiling, _collecting) = (compiled - _compiled, collected - _collected);
        (_compiled, _collected) = (compiled, collected);
    }

    public override string ToString() =>
        $"step {loop.StepTime.TotalMilliseconds:0}, drawing {loop.DrawTime.TotalMilliseconds:0}; compiling {_compiling.TotalMilliseconds:0}, collecting {_collecting.TotalMilliseconds:0}";
}
