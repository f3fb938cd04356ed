using System.Globalization;
using System.Runtime;
using System.Text;
using Corvane.Engine.Frame;
using Microsoft.Win32.SafeHandles;

namespace Corvane.Bench;

/// <summary>Where the time of the last frame went.</summary>
internal sealed class FrameParts(GameLoop loop) : IDisposable
{
    /// <summary>In Linux's list of what the processors did, counted in hundredths of a second.</summary>
    private const string Times = "/proc/stat";

    /// <summary>Time in which the host of a virtual machine had its processors do something else.</summary>
    private const int Stolen = 8;

    private readonly SafeFileHandle? _times = File.Exists(Times) ? File.OpenHandle(Times) : null;
    private readonly byte[] _line = new byte[200];
    private TimeSpan _compiled, _collected, _compiling, _collecting;
    private long _stolen, _stealing;

    /// <summary>Call it after each frame.</summary>
    public void Count()
    {
        var (compiled, collected) = (JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
        (_compiling, _collecting) = (compiled - _compiled, collected - _collected);
        (_compiled, _collected) = (compiled, collected);
        var stolen = ReadStolen();
        (_stealing, _stolen) = (stolen - _stolen, stolen);
    }

    public void Dispose() => _times?.Dispose();

    public override string ToString() =>
        $"step {loop.StepTime.TotalMilliseconds:0}, drawing {loop.DrawTime.TotalMilliseconds:0}; compiling {_compiling.TotalMilliseconds:0}, collecting {_collecting.TotalMilliseconds:0}, stolen {_stealing * 10}";

    private long ReadStolen()
    {
        if (_times is null) return 0;
        var count = RandomAccess.Read(_times, _line, 0);
        var words = Encoding.ASCII.GetString(_line, 0, count).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return words.Length > Stolen && long.TryParse(words[Stolen], CultureInfo.InvariantCulture, out var time) ? time : 0;
    }
}
