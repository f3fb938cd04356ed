using Corvane.Data;

namespace Corvane.Meta.TestSite;

/// <summary>Tells when the test site is open, and which mode is played there. The modes take turns, a week each.</summary>
public sealed record TestSiteWindow(DayOfWeek DayStart, int StartHours, DayOfWeek DayEnd, int EndHours)
{
    private static readonly DateTime FirstWeek = new(2025, 1, 5);

    private TimeSpan Length => TimeSpan.FromDays((DayEnd - DayStart + 7) % 7) + TimeSpan.FromHours(EndHours - StartHours);

    /// <summary>The last opening of the test site, at the given moment or before it.</summary>
    public DateTime StartBefore(DateTime moment) => moment.LastOf(DayStart, StartHours);

    /// <summary>When the opening that has begun at <paramref name="start"/> ends.</summary>
    public DateTime EndBy(DateTime start) => start + Length;

    /// <summary>When the test site closes the next time after the given moment.</summary>
    public DateTime EndAfter(DateTime moment) => EndBy(IsOpen(moment) ? StartBefore(moment) : StartBefore(moment).AddDays(7));

    /// <summary>
    /// When the track that counts at a moment ends: when the test site closes, or if it is closed, when it opens again. While it is closed, only a
    /// battle that the player had prepared before can still bring points.
    /// </summary>
    public DateTime TrackEnd(DateTime moment) => IsOpen(moment) ? EndAfter(moment) : StartBefore(moment).AddDays(7);

    public bool IsOpen(DateTime moment) => moment < EndBy(StartBefore(moment));

    /// <summary>The mode that is played at a moment. If the test site is closed then, the one that comes next.</summary>
    public ETestSiteMode ModeAt(DateTime moment)
    {
        var start = IsOpen(moment) ? StartBefore(moment) : StartBefore(moment).AddDays(7);
        return (ETestSiteMode)(((int)Math.Floor((start - FirstWeek).TotalDays / 7) % 3 + 3) % 3);
    }

    /// <summary>
    /// When the track that counts at a moment has begun. The track is emptied each Monday, and again each time the test site opens.
    /// </summary>
    public DateTime PeriodStart(DateTime moment)
    {
        var (start, monday) = (StartBefore(moment), moment.LastOf(DayOfWeek.Monday));
        return start > monday ? start : monday;
    }
}
