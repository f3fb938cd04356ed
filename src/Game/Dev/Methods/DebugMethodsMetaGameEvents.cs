using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Tournaments;

namespace Corvane.Dev.Methods;

/// <summary>What developers do to events. They change what is saved, and the events find out by themselves what follows.</summary>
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

    /// <summary>As if the rivals had had their time.</summary>
    public void ForceRecalculateTournament() => Change(() =>
    {
        if (table.Joined is { } tournament) data.TournamentSaveData.LatestAddPointDate -= TimeSpan.FromMinutes(tournament.Rivals.EachMinutes).Ticks;
    });

    public void ForceEndTournament() => Change(() =>
    {
        if (table.Joined is { } tournament) data.TournamentSaveData.LatestStartDate -= tournament.Length.Ticks;
    });

    public void ForceRecalculateRace() => Change(() => data.RaceOfChampionsSaveData.LatestAddPointDate -= TimeSpan.FromMinutes(race.Config.EachMinutes).Ticks);

    /// <summary>Nobody is paid for it, and the next one begins at once.</summary>
    public void ClearSaveRaceOfChampions() => Change(() => data.RaceOfChampionsSaveData = new());

    /// <summary>What is left on the track comes by mail, and the same week begins anew.</summary>
    public void RestartQuestEvent() => Change(() => data.MetaGameQuestData.Started -= TimeSpan.FromDays(7).Ticks);

    public void RegenerateChallenge() => Change(() => data.ChallengeQuestData.LastUpdateQuestDateTime = data.ChallengeQuestData.LastStartedDateTime = 0);

    public void ForgetRerolls() => Change(() => data.ChallengeQuestData.RerolledByAds = data.ChallengeQuestData.RerolledByPremStatus = false);

    private void Change(Action change)
    {
        change();
        storage.Save(data);
        activities.BringUpToDate();
    }
}
