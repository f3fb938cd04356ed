using Corvane.Data;
using Corvane.Data.Records.Passes;

namespace Corvane.Meta.Passes;

/// <summary>Tells which season it is. Seasons follow each other without a gap, and all have the same length.</summary>
public sealed class SeasonCalendar(BattlePassConfigs config, BattlePassData pass, DateTimeService dateTime)
{
    /// <summary>The number of the current season, from 1.</summary>
    public int Number => NumberAt(dateTime.Now);

    /// <summary>Whether the season in the player's save is over, and the next one hasn't started for him yet.</summary>
    public bool HasEnded => pass.HasEnded(Number);

    public DateTime EndTime => EndOf(Number);

    /// <summary>The number of the season that runs at a moment, from 1.</summary>
    public int NumberAt(DateTime time) => Math.Max(1, (int)Math.Floor((time - config.RootStart).TotalDays / config.SeasonDaysLength) + 1);

    public DateTime EndOf(int season) => config.RootStart.AddDays(season * config.SeasonDaysLength);
}
