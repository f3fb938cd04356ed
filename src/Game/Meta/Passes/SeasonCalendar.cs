using Corvane.Data;
using Corvane.Data.Records.Passes;

namespace Corvane.Meta.Passes;

/// <summary>Seasons follow one another without a gap, all of the same length.</summary>
public sealed class SeasonCalendar(BattlePassConfigs config, BattlePassData pass, DateTimeService dateTime)
{
    /// <summary>1 for the first season of all.</summary>
    public int Number => NumberAt(dateTime.Now);

    /// <summary>The player's season is over, and the next one hasn't begun for him.</summary>
    public bool HasEnded => pass.HasEnded(Number);

    public DateTime EndTime => EndOf(Number);

    public int NumberAt(DateTime time) => Math.Max(1, (int)Math.Floor((time - config.RootStart).TotalDays / config.SeasonDaysLength) + 1);

    public DateTime EndOf(int season) => config.RootStart.AddDays(season * config.SeasonDaysLength);
}
