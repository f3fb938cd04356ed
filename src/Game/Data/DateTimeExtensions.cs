namespace Corvane.Data;

public static class DateTimeExtensions
{
    /// <summary>Returns the last time, up to this moment, at which it was this hour of this weekday.</summary>
    public static DateTime LastOf(this DateTime moment, DayOfWeek day, int hour = 0)
    {
        // The default date means that something has never happened. No earlier date exists.
        if (moment.Year < 2) return DateTime.MinValue;
        var start = moment.Date.AddDays(-((moment.DayOfWeek - day + 7) % 7)).AddHours(hour);
        return start > moment ? start.AddDays(-7) : start;
    }
}
