using System.Collections.Concurrent;
using Autofac;
using Corvane.Engine.Frame;

namespace Corvane.Tests.Playing;

/// <summary>Stands still until a test moves it, or goes on with a game's frames.</summary>
public sealed class TestClock(DateTime start, Clock? frames = null) : TimeProvider
{
    /// <summary>Every game that brings no clock of its own begins now, so that no test passes or fails with the day on which it runs.</summary>
    private static readonly DateTime FirstDay = new(2026, 3, 4, 12, 0, 0);

    /// <summary>The last game in each folder. The next one there goes on at the moment at which it ended.</summary>
    private static readonly ConcurrentDictionary<string, TestClock> Last = [];

    public DateTime Now
    {
        get => field + Played;
        set => field = value - Played;
    } = start;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    private TimeSpan Played => TimeSpan.FromSeconds(frames?.RealTime ?? 0);

    public static void Register(ContainerBuilder builder, string folder) => builder
        .Register(context => Last[folder] = new(Last.GetValueOrDefault(folder)?.Now ?? FirstDay, context.Resolve<GameLoop>().Clock))
        .As<TimeProvider>().SingleInstance();

    public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);

    public override long GetTimestamp() => Now.Ticks;
}
