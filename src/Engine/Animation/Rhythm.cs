namespace Corvane.Engine.Animation;

/// <summary>
/// Endless movements, computed from the clock's time. That is a <c>double</c>, and only the results are <c>float</c>: after a window has
/// been open for weeks, a <c>float</c> couldn't tell one frame's time from the next.
/// </summary>
public static class Rhythm
{
    /// <summary>A number that grows from 0 to 1, again and again.</summary>
    /// <param name="seconds">How long it takes to grow from 0 to 1.</param>
    /// <param name="start">The number at time 0.</param>
    public static float Lap(this double time, double seconds, double start = 0) => (float)((time / seconds + start) % 1);

    /// <summary>The angle of something that turns for ever, in radians. It starts again from 0 after each full turn.</summary>
    /// <param name="speed">In radians a second.</param>
    public static float Turn(this double time, double speed) => (float)(time * speed % Math.Tau);

    /// <summary>A number that swings between -1 and 1, as a sine wave over time.</summary>
    /// <param name="speed">In radians a second: a full swing takes 2π.</param>
    /// <param name="start">The wave's phase at time 0, in radians.</param>
    public static float Swing(this double time, double speed, double start = 0) => (float)Math.Sin(time * speed + start);
}
