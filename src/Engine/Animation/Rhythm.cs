namespace Corvane.Engine.Animation;

/// <summary>
/// What goes on for ever, worked out from the clock's time. A window may stay open for weeks: a float can't hold such a time to the
/// frame, so only what comes out of it becomes one.
/// </summary>
public static class Rhythm
{
    /// <summary>From 0 to 1, and again from 0.</summary>
    /// <param name="seconds">For each lap.</param>
    /// <param name="start">In laps.</param>
    public static float Lap(this double time, double seconds, double start = 0) => (float)((time / seconds + start) % 1);

    /// <summary>An angle that grows round and round.</summary>
    /// <param name="speed">In radians a second.</param>
    public static float Turn(this double time, double speed) => (float)(time * speed % Math.Tau);

    /// <summary>From -1 to 1 and back: the sine of such an angle.</summary>
    /// <param name="start">In radians.</param>
    public static float Swing(this double time, double speed, double start = 0) => (float)Math.Sin(time * speed + start);
}
