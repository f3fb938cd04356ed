namespace Corvane.Engine.Frame;

/// <summary>The time of the frame loop. Game time follows the time scale, real time does not; both skip stalls.</summary>
public sealed class Clock
{
    /// <summary>A window that is dragged or a slow disk must not throw units across the board.</summary>
    private const float LongestFrame = 0.1f;

    private const int SlowStepsPerSecond = 20;

    private const double LongestRest = 5 * 60;

    private double _touchedAt;

    public long Frame { get; private set; }

    public float TimeScale { get; set; } = 1;

    public float DeltaTime { get; private set; }

    public float RealDeltaTime { get; private set; }

    public double Time { get; private set; }

    public double RealTime { get; private set; }

    /// <summary>Real time in which somebody was there.</summary>
    public double PlayTime { get; private set; }

    /// <summary>Nobody has touched anything for minutes. The player may have gone, though the window stays open.</summary>
    public bool IsLeftAlone => RealTime - _touchedAt > LongestRest;

    /// <summary>
    /// Real time for large things that move by less than a pixel in each frame. Nobody sees that they move in steps, and as all
    /// of them do so together, nothing is drawn anew in between.
    /// </summary>
    public double SlowTime => Math.Floor(RealTime * SlowStepsPerSecond) / SlowStepsPerSecond;

    internal void Advance(float seconds)
    {
        Frame++;
        RealDeltaTime = Math.Clamp(seconds, 0, LongestFrame);
        DeltaTime = RealDeltaTime * TimeScale;
        RealTime += RealDeltaTime;
        Time += DeltaTime;
        if (!IsLeftAlone) PlayTime += RealDeltaTime;
    }

    internal void Touch() => _touchedAt = RealTime;
}
