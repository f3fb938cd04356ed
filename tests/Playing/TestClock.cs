using System.Collections.Concurrent;
using Autofac;
using Corvane.Engine.Frame;

namespace Corvane.Tests.Playing;

/// <summary>A clock that a test can set. In between, it goes on with the frames of a game, or stands still if it has none.</summary>
/// <param name="frames">The clock of the game's frames, or null.</param>
public sealed class TestClock(DateTime start, Clock? frames = null) : TimeProvider
{
    /// <summary>
    /// The time at which the first game in a folder begins. It is always the same, so that no test depends on the day on which it runs.
    /// </summary>
    private static readonly DateTime FirstDay = new(2026, 3, 4, 12, 0, 0);

    /// <summary>The clock of the last game in each data folder. The next game there begins at the time at which the last one ended.</summary>
    private static readonly ConcurrentDictionary<string, TestClock> Last = [];

    public DateTime Now
    {
        get => field + Played;
        set => field = value - Played;
    } = start;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    private TimeSpan Played => TimeSpan.FromSeconds(frames?.RealTime ?? 0);

    /// <summary>Makes a test clock the time of a game.</summary>
    /// <param name="folder">The game's data folder. If an earlier game used it, the clock goes on from there.</param>
    public static void Register(ContainerBuilder builder, string folder) => builder
        .Register(context => Last[folder] = new(Last.GetValueOrDefault(folder)?.Now ?? FirstDay, context.Resolve<GameLoop>().Clock))
        .As<TimeProvider>().SingleInstance();

    public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);

    public override long GetTimestamp() => Now.Ticks;
}
