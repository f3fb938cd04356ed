using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Data;

/// <summary>The one clock of all days, seasons and timers. Developers can move it, and it stays moved.</summary>
public sealed class DateTimeService(TimeProvider clock, ApplicationLaunchData launch, LocalStorage storage)
{
    /// <summary>The first Monday of the first season. Periods of several days begin together with it.</summary>
    public static readonly DateTime FirstDay = new(2025, 1, 6);

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    /// <summary>Computers correct their clocks by themselves.</summary>
    private static readonly TimeSpan Unevenness = TimeSpan.FromMinutes(2);

    /// <summary>Far enough from the end of all time to add to it.</summary>
    internal static readonly DateTime LastMoment = new(9000, 1, 1);

    /// <summary>A moment has come for which somebody waited, or a developer has moved the clock: much may have changed.</summary>
    public event Action? Struck;

    public DateTime Now => DateTime.SpecifyKind(clock.GetLocalNow().DateTime, DateTimeKind.Local) + launch.CustomInGameDateDiff;

    public DateTime UtcNow => clock.GetUtcNow().UtcDateTime + launch.CustomInGameDateDiff;

    public DateTime Today => Now.Date;

    /// <summary>Now, if this is it.</summary>
    public DateTime FirstStart => launch.FirstLaunchDate == default ? Now : launch.FirstLaunchDate;

    /// <summary>Whole days since the player's first start.</summary>
    public int GameDay => (int)(Now - FirstStart).TotalDays;

    /// <summary>Midnights since then.</summary>
    public int CalendarDay => (int)(Now - FirstStart.Date).TotalDays;

    /// <summary>
    /// Whether something that was used up on one day is back on another. A clock that is set back brings nothing back on that day, and
    /// everything on the next, so that it neither pays twice nor costs more than a day.
    /// </summary>
    /// <remarks>Tomorrow's may be used up already when a clock is corrected by seconds over midnight.</remarks>
    public bool IsBack(int usedOn, int today) => today > usedOn || usedOn > today + 1 && GoesOn();

    /// <inheritdoc cref="IsBack(int, int)"/>
    /// <param name="wait">How long it stays used up.</param>
    public bool IsBack(DateTime usedAt, DateTime now, TimeSpan wait) => now - usedAt >= wait || IsAhead(usedAt) && GoesOn();

    /// <summary>When that will be.</summary>
    public DateTime GetReturn(DateTime usedAt, TimeSpan wait)
    {
        GoesOn();
        return IsAhead(usedAt) && launch.ClockSetBackAt + Day < usedAt + wait ? launch.ClockSetBackAt + Day : usedAt + wait;
    }

    /// <summary>
    /// Whether a moment lies so far ahead that only a clock that was wrong can have written it. For what lasts for days: it begins today.
    /// </summary>
    public bool IsWrong(DateTime written) => written - Now > Day && GoesOn();

    /// <summary>Whether it is time for something that comes every day, also where a wrong clock has put it off for years.</summary>
    public bool IsDue(DateTime date, DateTime now) => now >= date || date - now > Day && GoesOn();

    public DateTime ToLocal(DateTime utc) => DateTime.SpecifyKind(Read(utc.Ticks + (Now - UtcNow).Ticks), DateTimeKind.Local);

    /// <summary>Looks whether somebody has set the clock back.</summary>
    /// <returns>Whether a day has passed since the last time: what was written further ahead comes from a clock that was wrong.</returns>
    internal bool GoesOn()
    {
        if (IsAhead(launch.LatestMoment) || launch.ClockSetBackAt > Now)
        {
            launch.ClockSetBackAt = Now;
            storage.Save(launch);
        }
        launch.LatestMoment = Now;
        return Now - launch.ClockSetBackAt >= Day;
    }

    /// <summary>By more than a correction.</summary>
    private bool IsAhead(DateTime written) => written - Now > Unevenness;

    /// <summary>A moment that was saved as a number.</summary>
    public static DateTime Read(long ticks) => new(Math.Clamp(ticks, 0, LastMoment.Ticks));

    public void ChangeDateTimeDiff(TimeSpan delta)
    {
        launch.CustomInGameDateDiff += delta;
        storage.Save(launch);
        Strike();
    }

    public void Strike() => Struck?.Invoke();
}
