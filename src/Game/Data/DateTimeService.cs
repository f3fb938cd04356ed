using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Data;

/// <summary>The clock by which the game counts days, seasons and timers. Developers can move it; the save keeps by how much.</summary>
public sealed class DateTimeService(TimeProvider clock, ApplicationLaunchData launch, LocalStorage storage)
{
    /// <summary>The Monday on which the first season began. Periods of several days are counted from it.</summary>
    public static readonly DateTime FirstDay = new(2025, 1, 6);

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    /// <summary>By how much a computer may correct its clock without the game taking it for a clock that was set back.</summary>
    private static readonly TimeSpan Unevenness = TimeSpan.FromMinutes(2);

    /// <summary>The latest date that <see cref="Read"/> returns. It is far enough from the greatest possible date to add time to it.</summary>
    internal static readonly DateTime LastMoment = new(9000, 1, 1);

    /// <summary>
    /// Raised when a time has come that a part of the game waited for, or when a developer has moved the clock.
    /// <see cref="Features.GameCalendar"/> then updates all features.
    /// </summary>
    public event Action? Struck;

    /// <summary>The local time. It includes the time by which developers have moved the clock.</summary>
    public DateTime Now => DateTime.SpecifyKind(clock.GetLocalNow().DateTime, DateTimeKind.Local) + launch.CustomInGameDateDiff;

    /// <summary>The time in UTC. It includes the time by which developers have moved the clock.</summary>
    public DateTime UtcNow => clock.GetUtcNow().UtcDateTime + launch.CustomInGameDateDiff;

    public DateTime Today => Now.Date;

    /// <summary>When the player started the game for the first time. During that start: now.</summary>
    public DateTime FirstStart => launch.FirstLaunchDate == default ? Now : launch.FirstLaunchDate;

    /// <summary>How many times 24 hours have passed since the player's first start.</summary>
    public int GameDay => (int)(Now - FirstStart).TotalDays;

    /// <summary>How many midnights have passed since the player's first start.</summary>
    public int CalendarDay => (int)(Now - FirstStart.Date).TotalDays;

    /// <summary>
    /// Whether something that the player can use once a day is available again. If he sets the clock back, nothing is available again on
    /// that day, and everything on the next, so that he can't use it more often, and loses no more than a day.
    /// </summary>
    /// <param name="usedOn">The number of the day on which it was used.</param>
    /// <remarks><paramref name="usedOn"/> may be tomorrow if the clock was corrected by a few seconds around midnight.</remarks>
    public bool IsBack(int usedOn, int today) => today > usedOn || usedOn > today + 1 && CheckClock();

    /// <summary>
    /// Whether something that the player has used is available again after some time. If he sets the clock back, it takes a day at most.
    /// </summary>
    /// <param name="wait">How long it isn't available after it was used.</param>
    public bool IsBack(DateTime usedAt, DateTime now, TimeSpan wait) => now - usedAt >= wait || IsAhead(usedAt) && CheckClock();

    /// <summary>Returns the time from which something that the player has used is available again.</summary>
    /// <param name="wait">How long it isn't available after it was used.</param>
    public DateTime GetReturn(DateTime usedAt, TimeSpan wait)
    {
        CheckClock();
        return IsAhead(usedAt) && launch.ClockSetBackAt + Day < usedAt + wait ? launch.ClockSetBackAt + Day : usedAt + wait;
    }

    /// <summary>
    /// Whether a saved time lies so far in the future that the clock must have been wrong when it was saved. Whatever began then should
    /// begin now instead.
    /// </summary>
    public bool IsWrong(DateTime written) => written - Now > Day && CheckClock();

    /// <summary>
    /// Whether it is time for something that happens every day. A date that lies more than a day in the future comes from a clock that was
    /// wrong, and counts as due, too.
    /// </summary>
    public bool IsDue(DateTime date, DateTime now) => now >= date || date - now > Day && CheckClock();

    /// <summary>Converts a time from UTC to local time.</summary>
    public DateTime ToLocal(DateTime utc) => DateTime.SpecifyKind(Read(utc.Ticks + (Now - UtcNow).Ticks), DateTimeKind.Local);

    /// <summary>Notices if the clock was set back since the last call.</summary>
    /// <returns>
    /// Whether at least a day has passed since the clock was last set back. Saved times that are still in the future then count as wrong.
    /// </returns>
    internal bool CheckClock()
    {
        if (IsAhead(launch.LatestMoment) || launch.ClockSetBackAt > Now)
        {
            launch.ClockSetBackAt = Now;
            storage.Save(launch);
        }
        launch.LatestMoment = Now;
        return Now - launch.ClockSetBackAt >= Day;
    }

    /// <summary>Whether a saved time lies further in the future than a correction of the clock explains.</summary>
    private bool IsAhead(DateTime written) => written - Now > Unevenness;

    /// <summary>Returns the time that was saved as this number of ticks. If the number is out of range, the nearest possible time.</summary>
    public static DateTime Read(long ticks) => new(Math.Clamp(ticks, 0, LastMoment.Ticks));

    /// <summary>Moves the clock, for developers.</summary>
    public void ChangeDateTimeDiff(TimeSpan delta)
    {
        launch.CustomInGameDateDiff += delta;
        storage.Save(launch);
        Strike();
    }

    /// <summary>Raises <see cref="Struck"/>.</summary>
    public void Strike() => Struck?.Invoke();
}
