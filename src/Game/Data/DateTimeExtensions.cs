namespace Corvane.Data;

public static class DateTimeExtensions
{
    /// <summary>When it was that hour of that weekday for the last time; perhaps right now.</summary>
    public static DateTime LastOf(this DateTime moment, DayOfWeek day, int hour = 0)
    {
        // Whoever has never taken part has done so on the first day of all.
        if (moment.Year < 2) return DateTime.MinValue;
        var start = moment.Date.AddDays(-((moment.DayOfWeek - day + 7) % 7)).AddHours(hour);
        return start > moment ? start.AddDays(-7) : start;
    }
}
