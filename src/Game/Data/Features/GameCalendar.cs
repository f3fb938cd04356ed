using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Frame;

namespace Corvane.Data.Features;

/// <summary>Tells the features when a day begins, and lets them ask the clock whenever it may have told something new.</summary>
public sealed class GameCalendar(
    ApplicationLaunchData launch,
    GameSessionData session,
    DateTimeService dateTime,
    LocalStorage storage,
    Errors errors,
    Waits waits,
    Func<IEnumerable<IGameDay>> gameDays,
    Func<IEnumerable<ICalendarDay>> calendarDays,
    Func<IEnumerable<IUpToDate>> features)
{
    private const float SecondsBetweenChecks = 10;

    /// <summary>Longer than a check may be late. Beyond it, the clock was moved or the computer slept.</summary>
    private static readonly TimeSpan Jump = TimeSpan.FromMinutes(2);

    private DateTime _last;

    /// <summary>Looks at the clock as long as the game runs.</summary>
    public async Task Watch()
    {
        dateTime.Struck += BringUpToDate;
        BringUpToDate();
        while (!await waits.RealSeconds(SecondsBetweenChecks))
            if (dateTime.Now.Date != _last.Date || (dateTime.Now - _last).Duration() > Jump || features().Any(feature => feature.Next <= dateTime.Now))
                BringUpToDate();
            else Check();
    }

    public void BringUpToDate()
    {
        Check();
        foreach (var feature in features().OrderBy(static feature => feature.Turn))
            errors.Guard($"{feature.GetType().Name} -> up to date", feature.BringUpToDate);
    }

    private void Check()
    {
        dateTime.GoesOn();
        var now = _last = dateTime.Now;
        if (launch.FirstLaunchDate > now)
        {
            launch.FirstLaunchDate = now;
            storage.Save(launch);
        }
        if (dateTime.IsBack(session.PreviousActiveGameDay, dateTime.GameDay) || launch.FirstLaunchFlag)
        {
            (session.PreviousActiveGameDay, launch.FirstLaunchFlag) = (dateTime.GameDay, false);
            storage.Save(session);
            storage.Save(launch);
            foreach (var feature in gameDays()) errors.Guard($"{feature.GetType().Name} -> game day", feature.StartGameDay);
        }
        if (dateTime.IsBack(session.PreviousActiveGameCalendarDay, dateTime.CalendarDay))
        {
            session.PreviousActiveGameCalendarDay = dateTime.CalendarDay;
            storage.Save(session);
            foreach (var feature in calendarDays()) errors.Guard($"{feature.GetType().Name} -> calendar day", feature.StartCalendarDay);
        }
    }
}
