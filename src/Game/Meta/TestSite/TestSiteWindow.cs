using Corvane.Data;

namespace Corvane.Meta.TestSite;

/// <summary>When the test site is open, and what is played there. Each week is the turn of another mode.</summary>
public sealed record TestSiteWindow(DayOfWeek DayStart, int StartHours, DayOfWeek DayEnd, int EndHours)
{
    private static readonly DateTime FirstWeek = new(2025, 1, 5);

    private TimeSpan Length => TimeSpan.FromDays((DayEnd - DayStart + 7) % 7) + TimeSpan.FromHours(EndHours - StartHours);

    /// <summary>The last opening before a moment, or at it.</summary>
    public DateTime StartBefore(DateTime moment) => moment.LastOf(DayStart, StartHours);

    public DateTime EndBy(DateTime start) => start + Length;

    /// <summary>When it closes next.</summary>
    public DateTime EndAfter(DateTime moment) => EndBy(IsOpen(moment) ? StartBefore(moment) : StartBefore(moment).AddDays(7));

    /// <summary>When the track of a moment ends. While the site is closed, a battle that has waited since Sunday can still bring points.</summary>
    public DateTime TrackEnd(DateTime moment) => IsOpen(moment) ? EndAfter(moment) : StartBefore(moment).AddDays(7);

    public bool IsOpen(DateTime moment) => moment < EndBy(StartBefore(moment));

    /// <summary>What is played now, or will be when it opens.</summary>
    public ETestSiteMode ModeAt(DateTime moment)
    {
        var start = IsOpen(moment) ? StartBefore(moment) : StartBefore(moment).AddDays(7);
        return (ETestSiteMode)(((int)Math.Floor((start - FirstWeek).TotalDays / 7) % 3 + 3) % 3);
    }

    /// <summary>The tracks of a week are empty on Monday, and once more when it opens.</summary>
    public DateTime PeriodStart(DateTime moment)
    {
        var (start, monday) = (StartBefore(moment), moment.LastOf(DayOfWeek.Monday));
        return start > monday ? start : monday;
    }
}
