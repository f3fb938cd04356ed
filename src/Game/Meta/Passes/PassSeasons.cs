using Corvane.Data.Events;
using Corvane.Data.Features;

namespace Corvane.Meta.Passes;

/// <summary>Starts a new season on both passes. This happens once, however many seasons the player was away.</summary>
public sealed class PassSeasons(
    SeasonCalendar calendar, BattlePassController battlePass, ChampionsBattlePassController championsPass, GameEventsController events) : IUpToDate
{
    ETurn IUpToDate.Turn => ETurn.Season;

    public void BringUpToDate()
    {
        championsPass.Enter(calendar.Number);
        if (battlePass.Enter(calendar.Number)) events.OnStartedNewSeason.Raise();
    }
}
