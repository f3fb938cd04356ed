/*
 * Turns the state of the tournaments and of the race into local notifications. Both classes build
 * theirs lazily in GetNotification, from the inherited Remind, and copy a result to put a name or
 * a place into its text. What concerns everybody with access comes first, and a check of
 * IsParticipates then cuts off what concerns only participants.
 */
using Corvane.Data;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Settings;
using Corvane.Services.Notifications;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Activities;

/// <summary>
/// Notifications about tournaments: when each kind opens, when the player's own one is over, and that his rivals go on while he rests.
/// </summary>
public sealed class TournamentReminders(
    IEnumerable<IMetaGameActivityController> activities, TournamentTable table, LocalizationManager texts) : FeatureReminders(texts)
{
    private static readonly TimeSpan Rest = TimeSpan.FromMinutes(20);

    public override ENotificationType NotificationType => ENotificationType.Tournament;

    public override IEnumerable<LocalNotificationData> GetNotification() =>
        activities.OfType<MetaGameTournamentController>().Where(static tournament => tournament.IsAccessible).SelectMany(Remind);

    /// <summary>
    /// The last arm takes whatever is neither heart nor hill, so a further kind of tournament would
    /// share the horizon's ids until it has its own arm.
    /// </summary>
    private static (ENotificationId Start, ENotificationId Finish, ENotificationId Place) IdsOf(MetaGameTournamentController tournament) => tournament switch
    {
        MetaGameHeartController => (ENotificationId.TournamentHeartStart, ENotificationId.TournamentHeartFinish, ENotificationId.TournamentHeartChangedPlace),
        MetaGameHillController => (ENotificationId.TournamentHillStart, ENotificationId.TournamentHillFinish, ENotificationId.TournamentHillChangedPlace),
        _ => (ENotificationId.TournamentHorizonStart, ENotificationId.TournamentHorizonFinish, ENotificationId.TournamentHorizonChangedPlace),
    };

    private IEnumerable<LocalNotificationData> Remind(MetaGameTournamentController tournament)
    {
        var (ids, name) = (IdsOf(tournament), Texts.GetLocalization(tournament.Tournament.NameLocalizationKey));
        // The reminder holds until the midnight after the start: one for 18:00 is true for six
        // hours.
        var start = Remind(ids.Start, "TOURNAMENT_START", tournament.NextStart, trueUntil: tournament.NextStart.Date.AddDays(1));
        yield return start with { Title = start.Title.With(name) };
        if (!tournament.IsParticipates) yield break;
        var end = Remind(ids.Finish, "TOURNAMENT_END", table.End);
        yield return end with { Title = end.Title.With(name) };
        // If the rest would last beyond the end, there is nothing to remind of: after a last
        // battle at 12:00, a table that ends at 12:15 yields none, since the rest ends at 12:20.
        if (table.LastBattle + Rest < table.End) yield return Remind(ids.Place, "TOURNAMENT_PLACEMENT_CHANGED", table.LastBattle + Rest, trueUntil: table.End);
    }
}

/// <summary>Notifications about the race: when it begins, and the player's place two days before its end.</summary>
public sealed class RaceReminders(RaceOfChampionsController race, DateTimeService dateTime, LocalizationManager texts) : FeatureReminders(texts)
{
    private static readonly TimeSpan LastDays = TimeSpan.FromDays(2);

    public override ENotificationType NotificationType => ENotificationType.RaceOfChamps;

    public override IEnumerable<LocalNotificationData> GetNotification()
    {
        if (!race.IsAccessible) yield break;
        // The controller gives the time that remains, so the current time is added to get a
        // moment.
        var start = dateTime.Now + race.BeforeActivityStartTime;
        yield return Remind(ENotificationId.RaceOfChampionsStart, "NFE_START", start, trueUntil: start.AddHours(race.Config.Hours));
        if (!race.IsParticipates) yield break;
        // With five days left, this is due in three days and holds for one, so until a day before
        // the end.
        var due = dateTime.Now + race.BeforeActivityEndTime - LastDays;
        var end = Remind(ENotificationId.RaceOfChampionsFinish, "NFE_END", due, trueUntil: due.AddDays(1));
        // UserPlace counts from zero. The text keeps the place from when the notification was
        // built, not from when it appears.
        yield return end with { Body = end.Body.With(race.Places.UserPlace() + 1) };
    }
}
