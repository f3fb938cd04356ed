namespace Corvane.Engine.Frame;

/// <summary>
/// The time of the frame loop, in seconds. Game time follows the time scale, real time doesn't. Both leave out stalls, when a frame takes
/// very long.
/// </summary>
public sealed class Clock
{
    /// <summary>
    /// The most seconds that a frame counts for. After a stall, for example of a slow disk, units would otherwise jump across the board.
    /// </summary>
    private const float LongestFrame = 0.1f;

    private const int SlowStepsPerSecond = 20;

    /// <summary>The player counts as away after so many seconds without input.</summary>
    private const double LongestRest = 5 * 60;

    private double _touchedAt;

    public long Frame { get; private set; }

    public float TimeScale { get; set; } = 1;

    /// <summary>The game time of this frame, in seconds.</summary>
    public float DeltaTime { get; private set; }

    public float RealDeltaTime { get; private set; }

    /// <summary>The game time since the start, in seconds.</summary>
    public double Time { get; private set; }

    public double RealTime { get; private set; }

    /// <summary>The real time during which the player was there, in seconds. It stands still while <see cref="IsIdle"/> is true.</summary>
    public double PlayTime { get; private set; }

    /// <summary>The real time since the last input, in seconds.</summary>
    public double RestTime => RealTime - _touchedAt;

    /// <summary>Whether there was no input for five minutes. The player may have gone away, though the window is still open.</summary>
    public bool IsIdle => RestTime > LongestRest;

    /// <summary>
    /// Real time that advances in steps, 20 times a second. For large things that move by less than a pixel a frame: nobody sees the steps,
    /// and between them nothing has to be drawn again.
    /// </summary>
    public double SlowTime => Math.Floor(RealTime * SlowStepsPerSecond) / SlowStepsPerSecond;

    internal void Advance(float seconds)
    {
        Frame++;
        RealDeltaTime = Math.Clamp(seconds, 0, LongestFrame);
        DeltaTime = RealDeltaTime * TimeScale;
        RealTime += RealDeltaTime;
        Time += DeltaTime;
        if (!IsIdle) PlayTime += RealDeltaTime;
    }

    internal void Touch() => _touchedAt = RealTime;
}
