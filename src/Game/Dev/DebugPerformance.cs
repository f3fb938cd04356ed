using Corvane.Engine.Frame;
using Corvane.Engine.Scene;

namespace Corvane.Dev;

/// <summary>Measures how long the game works on its frames.</summary>
public sealed class DebugPerformance(GameLoop loop) : Behaviour, IUpdate
{
    public const int QueueCapacity = 100;

    private readonly Queue<FrameTime> _last = new(QueueCapacity);
    private FrameTime _sum;
    private int _count;

    /// <summary>The average of all frames since the last reset.</summary>
    public FrameTime AverageAll => _sum / Math.Max(1, _count);

    /// <summary>The average of the last hundred frames.</summary>
    public FrameTime AverageQueue => _last.Aggregate(default(FrameTime), static (sum, frame) => sum + frame) / Math.Max(1, _last.Count);

    void IUpdate.Update(float deltaTime)
    {
        var frame = new FrameTime(loop.StepTime, loop.DrawTime);
        (_sum, _count) = (_sum + frame, _count + 1);
        if (_last.Count == QueueCapacity) _last.Dequeue();
        _last.Enqueue(frame);
    }

    public void Reset()
    {
        (_sum, _count) = (default, 0);
        _last.Clear();
    }
}

/// <summary>How long the game has worked on a frame.</summary>
/// <param name="Step">The time for all that happens in the game.</param>
/// <param name="Drawing">The time for drawing, without the window's own work.</param>
public readonly record struct FrameTime(TimeSpan Step, TimeSpan Drawing)
{
    public static FrameTime operator +(FrameTime one, FrameTime other) => new(one.Step + other.Step, one.Drawing + other.Drawing);

    public static FrameTime operator /(FrameTime sum, int count) => new(sum.Step / count, sum.Drawing / count);

    public override string ToString() => $"game {Step.TotalMilliseconds:0.00} ms, drawing {Drawing.TotalMilliseconds:0.00} ms";
}
