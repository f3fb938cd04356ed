using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Tournaments;

namespace Corvane.Dev.Methods;

/// <summary>Changes the weekly events, for the developer panel. It only changes what is saved; the events then bring themselves up to date.</summary>
public sealed class DebugMethodsMetaGameEvents(
    MetaGameActivityData data, TournamentTable table, RaceOfChampionsController race, MetaGameActivities activities, LocalStorage storage)
{
    public PlaceSaveData[] Tournament => data.TournamentSaveData.Data;

    public PlaceSaveData[] Race => data.RaceOfChampionsSaveData.Data;

    public void SetPoints(PlaceSaveData place, int points)
    {
        place.Points = points;
        storage.Save(data);
    }

    /// <summary>Lets the tournament's rivals win their next points at once.</summary>
    public void ForceRecalculateTournament() => table.LetRivalsGain();

    public void ForceEndTournament() => Change(() =>
    {
        if (table.Joined is { } tournament) data.TournamentSaveData.LatestStartDate -= tournament.Length.Ticks;
    });

    /// <summary>Lets the rivals in the race of champions win their next points at once.</summary>
    public void ForceRecalculateRace() => Change(() => data.RaceOfChampionsSaveData.LatestAddPointDate -= TimeSpan.FromMinutes(race.Config.EachMinutes).Ticks);

    /// <summary>Ends the race of champions without rewards, and starts the next one at once.</summary>
    public void ClearSaveRaceOfChampions() => Change(() => data.RaceOfChampionsSaveData = new());

    /// <summary>Ends the week of quests and starts the same one anew. Rewards that are left on its track come by mail.</summary>
    public void RestartQuestEvent() => Change(() => data.MetaGameQuestData.Started -= TimeSpan.FromDays(7).Ticks);

    /// <summary>Replaces the challenge quest by a new one.</summary>
    public void RegenerateChallenge() => Change(() => data.ChallengeQuestData.LastUpdateQuestDateTime = data.ChallengeQuestData.LastStartedDateTime = 0);

    /// <summary>Lets the player exchange the challenge quest again.</summary>
    public void ForgetRerolls() => Change(() => data.ChallengeQuestData.RerolledByAds = data.ChallengeQuestData.RerolledByPremStatus = false);

    private void Change(Action change)
    {
        change();
        storage.Save(data);
        activities.BringUpToDate();
    }
}
