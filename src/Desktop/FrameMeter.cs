using System.Diagnostics;
using System.Numerics;
using Corvane.Engine;
using Corvane.Engine.Drawing;
using Corvane.Engine.Platform;

namespace Corvane.Desktop;

/// <summary>
/// Stands between the window and the game, and takes the time from one frame's start to the next one's, so that what
/// the graphics driver does when the frame is shown counts too. Ends the game when it has seen enough.
/// </summary>
internal sealed class FrameMeter(IWindowClient game, int frames, ILogger logger) : IWindowClient
{
    /// <summary>The first frames load pictures and compile code.</summary>
    private const int WarmUp = 120;

    private readonly List<double> _times = new(frames);
    private int _frame;
    private long _started, _allocated;
    private TimeSpan _used;

    public void Step(float seconds)
    {
        var now = Stopwatch.GetTimestamp();
        if (_frame > WarmUp) _times.Add(Stopwatch.GetElapsedTime(_started, now).TotalMilliseconds);
        else (_allocated, _used) = (GC.GetAllocatedBytesForCurrentThread(), Environment.CpuUsage.TotalTime);
        _frame++;
        if (_times.Count == frames) Report();
        _started = now;
        game.Step(seconds);
    }

    public bool Prepare(int width, int height) => game.Prepare(width, height);

    public void Resize(int width, int height) => game.Resize(width, height);

    public void PointerDown(Vector2 position) => game.PointerDown(position);

    public void PointerMove(Vector2 position) => game.PointerMove(position);

    public void PointerUp(Vector2 position) => game.PointerUp(position);

    public void Wheel(Vector2 position, float turns) => game.Wheel(position, turns);

    public void KeyDown(Key key) => game.KeyDown(key);

    public bool WantsText => game.WantsText;

    public void TextTyped(string text) => game.TextTyped(text);

    public void Pause(bool paused) => game.Pause(paused);

    public void Rest() => game.Rest();

    public bool WantsAttention => game.WantsAttention;

    public void Close() => game.Close();

    public bool Draw(Surface surface, bool isKept) => game.Draw(surface, isKept);

    private void Report()
    {
        var allocated = GC.GetAllocatedBytesForCurrentThread() - _allocated;
        // Tells the cost also on a machine that is busy with other things.
        var used = (Environment.CpuUsage.TotalTime - _used).TotalMilliseconds;
        _times.Sort();
        logger.Print($"{frames} frames: median {_times[frames / 2]:0.0} ms, 95 of 100 within {_times[frames * 95 / 100]:0.0} ms, all within {_times[^1]:0} ms, "
            + $"{used / frames:0.0} ms of processor time and {allocated / frames} bytes a frame, {Environment.WorkingSet >> 20} MB");
        Window.Close();
    }
}
