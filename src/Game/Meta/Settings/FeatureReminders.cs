using Corvane.Meta.Economy;
using Corvane.Meta.Passes;
using Corvane.Meta.Quests;
using Corvane.Meta.Shop.Trading;
using Corvane.Services.Notifications;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Settings;

/// <summary>Base of the reminders that a feature sends, with texts in the player's language.</summary>
public abstract class FeatureReminders(LocalizationManager texts) : ILocalNotificator
{
    protected LocalizationManager Texts => texts;

    public abstract ENotificationType NotificationType { get; }

    public abstract IEnumerable<LocalNotificationData> GetNotification();

    /// <summary>Creates a reminder.</summary>
    /// <param name="key">The part of the text keys that both title and body share.</param>
    /// <param name="due">When the reminder is shown.</param>
    /// <param name="version">The end of the text keys, if there are several versions.</param>
    /// <param name="trueUntil">When the reminder is outdated and isn't shown any more. Null for never.</param>
    protected LocalNotificationData Remind(ENotificationId id, string key, DateTime due, string version = "", DateTime? trueUntil = null) =>
        new(texts.GetLocalization($"Notifications/{key}_TITLE{version}"), texts.GetLocalization($"Notifications/{key}_BODY{version}"), due, id)
        {
            TrueUntil = trueUntil ?? DateTime.MaxValue,
        };
}

/// <summary>Reminds the player of new daily quests, and of those that will be replaced soon.</summary>
public sealed class QuestReminders(QuestController quests, QuestEngine engine, LocalizationManager texts) : FeatureReminders(texts)
{
    private static readonly TimeSpan LastHours = TimeSpan.FromHours(3);

    public override ENotificationType NotificationType => ENotificationType.Quests;

    public override IEnumerable<LocalNotificationData> GetNotification()
    {
        if (!quests.IsAccess) yield break;
        yield return Remind(ENotificationId.QuestsNew, "QUESTS_NEW", quests.NextDay, trueUntil: quests.NextDay.AddDays(1));
        if (quests.DayQuests.Any(engine.IsRewardUnlocked))
            yield return Remind(ENotificationId.QuestsReset, "QUESTS_REMAIN", quests.NextDay - LastHours, trueUntil: quests.NextDay);
    }
}

/// <summary>Reminds the player when the reserve of pass points is full.</summary>
public sealed class PassPointsReminder(BPPointsBufferController reserve, LocalizationManager texts) : FeatureReminders(texts)
{
    public override ENotificationType NotificationType => ENotificationType.BPs;

    public override IEnumerable<LocalNotificationData> GetNotification()
    {
        if (reserve.PointTillFull <= 0) return [];
        var steps = (reserve.PointTillFull + reserve.OneTimeRecoveryPoints - 1) / reserve.OneTimeRecoveryPoints;
        return [Remind(ENotificationId.BPPoints, "BPP_REFILLED", reserve.NextRecovery + (steps - 1) * BPPointsBufferController.RefreshTime)];
    }
}

/// <summary>Reminds the player when the trader brings new goods.</summary>
public sealed class TraderReminder(Trader trader, LocalizationManager texts) : FeatureReminders(texts)
{
    public override ENotificationType NotificationType => ENotificationType.ShopUpdate;

    public override IEnumerable<LocalNotificationData> GetNotification() => [Remind(ENotificationId.UpdateTraderShop, "TRADER_UPDATE", trader.NextVisit)];
}

/// <summary>Reminds the player a week before the season ends, and when the next one begins.</summary>
public sealed class SeasonReminders(SeasonCalendar seasons, BattlePassController pass, PlayerRank ranks, LocalizationManager texts) : FeatureReminders(texts)
{
    private const int DaysBeforeTheEnd = 7;

    public override ENotificationType NotificationType => ENotificationType.Seasons;

    public override IEnumerable<LocalNotificationData> GetNotification()
    {
        if (!pass.IsAccessBattlePass) return [];
        var (number, end) = (seasons.Number, seasons.EndTime);
        var (last, next) = (
            Remind(ENotificationId.BPSeasonEnds, "SEASON_END", end.AddDays(-DaysBeforeTheEnd), "_3", end.AddDays(1 - DaysBeforeTheEnd)),
            Remind(ENotificationId.BPSeasonStarts, "SEASON_START", end, ranks.IsReachLeague ? "_2" : "_1"));
        return [last with { Title = last.Title.With(number) }, next with { Title = next.Title.With(number + 1) }];
    }
}
