using System.Globalization;
using System.Runtime;
using System.Text;
using Corvane.Engine.Frame;
using Microsoft.Win32.SafeHandles;

namespace Corvane.Bench;

/// <summary>Measures what the time of a frame was spent on.</summary>
internal sealed class FrameParts(GameLoop loop) : IDisposable
{
    /// <summary>The file in which Linux counts what the processors have done, in hundredths of a second.</summary>
    private const string Times = "/proc/stat";

    /// <summary>The file in which Linux counts what the current thread has done, which is the one that draws.</summary>
    private const string Thread = "/proc/thread-self/stat";

    /// <summary>
    /// The index of a number in <see cref="Times"/>: how long the host of a virtual machine has used its processors for something else.
    /// </summary>
    private const int Stolen = 8;

    /// <summary>
    /// The index of a number in <see cref="Thread"/>: how often the thread had to wait for the disk, since a part of the program was
    /// dropped from memory.
    /// </summary>
    private const int Read = 11;

    private readonly SafeFileHandle? _times = Open(Times), _thread = Open(Thread);
    private readonly byte[] _line = new byte[200];
    private TimeSpan _compiled, _collected, _compiling, _collecting;
    private long _stolen, _stealing, _read, _reading;

    /// <summary>Measures the last frame. Called after each frame.</summary>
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
