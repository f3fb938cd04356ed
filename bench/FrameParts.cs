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

    /// <summary>Of the thread that draws. A quiet machine may have dropped parts of the program from its memory: to read them again takes long.</summary>
    private const string Thread = "/proc/thread-self/stat";

    /// <summary>Time in which the host of a virtual machine had its processors do something else.</summary>
    private const int Stolen = 8;

    /// <summary>How often it waited for the disk to bring a part of a file.</summary>
    private const int Read = 11;

    private readonly SafeFileHandle? _times = Open(Times), _thread = Open(Thread);
    private readonly byte[] _line = new byte[200];
    private TimeSpan _compiled, _collected, _compiling, _collecting;
    private long _stolen, _stealing, _read, _reading;

    /// <summary>Call it after each frame.</summary>
    public void Count()
    {
        var (compiled, collected) = (JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
        (_compiling, _collecting) = (compiled - _compiled, collected - _collected);
        (_compiled, _collected) = (compiled, collected);
        var (stolen, read) = (Find(_times, Stolen), Find(_thread, Read));
        (_stealing, _stolen, _reading, _read) = (stolen - _stolen, stolen, read - _read, read);
    }

    public void Dispose()
    {
        _times?.Dispose();
        _thread?.Dispose();
    }

    public override string ToString() =>
        $"step {loop.StepTime.TotalMilliseconds:0}, drawing {loop.DrawTime.TotalMilliseconds:0}; compiling {_compiling.TotalMilliseconds:0}, collecting "
            + $"{_collecting.TotalMilliseconds:0}, stolen {_stealing * 10}; read from disk {_reading} times";

    private static SafeFileHandle? Open(string list) => File.Exists(list) ? File.OpenHandle(list) : null;

    private long Find(SafeFileHandle? list, int word)
    {
        if (list is null) return 0;
        var count = RandomAccess.Read(list, _line, 0);
        var words = Encoding.ASCII.GetString(_line, 0, count).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return words.Length > word && long.TryParse(words[word], CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
