using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Frame;

namespace Corvane.Data.Features;

/// <summary>Calls the features when a new day begins, and lets them update themselves when the time may have changed something for them.</summary>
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

    /// <summary>If more time than this lies between two checks, the clock was moved or the computer was asleep.</summary>
    private static readonly TimeSpan Jump = TimeSpan.FromMinutes(2);

    private DateTime _last;

    /// <summary>Checks the clock every few seconds, as long as the game runs.</summary>
    public async Task Watch()
    {
        dateTime.Struck += BringUpToDate;
        BringUpToDate();
        while (!await waits.RealSeconds(SecondsBetweenChecks))
            if (dateTime.Now.Date != _last.Date || (dateTime.Now - _last).Duration() > Jump || features().Any(feature => feature.Next <= dateTime.Now))
                BringUpToDate();
            else Check();
    }

    /// <summary>Begins a new day if it is time for one, and then updates all features.</summary>
    public void BringUpToDate()
    {
        Check();
        foreach (var feature in features().OrderBy(static feature => feature.Turn))
            errors.Guard($"{feature.GetType().Name} -> up to date", feature.BringUpToDate);
    }

    /// <summary>Begins a new day if it is time for one.</summary>
    private void Check()
    {
        dateTime.CheckClock();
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
