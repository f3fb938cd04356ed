/*
 * Yields up to two notifications, each a template whose title is then filled with the activity's
 * name. Nothing comes if the activity isn't accessible, and the second one needs it to be active
 * as well.
 */
using Corvane.Meta.Settings;
using Corvane.Services.Notifications;
using Corvane.Ui.Texts;

namespace Corvane.Meta.TestSite;

/// <summary>Notifications about the test site: when it opens, and in the morning of its last day.</summary>
public sealed class TestSiteReminders(TestSiteActivityController activity, TestSiteConfig config, LocalizationManager texts) : FeatureReminders(texts)
{
    public override ENotificationType NotificationType => ENotificationType.TestSite;

    public override IEnumerable<LocalNotificationData> GetNotification()
    {
        if (!activity.IsAccessible) yield break;
        var name = Texts.GetLocalization(activity.Config.NameLocalizationKey);
        var start = Remind(ENotificationId.TestSiteStart, "PG_START", activity.NextStart, "_1", config.Window.EndBy(activity.NextStart));
        yield return start with { Title = start.Title.With(name) };
        if (!activity.IsActive) yield break;

        // Date cuts the time off, so the reminder belongs to the closing day, while the full
        // closing moment is passed last.
        var end = Remind(ENotificationId.TestSiteEnd, "PG_END", activity.ActivityEndDate.Date, "_3", activity.ActivityEndDate);
        yield return end with { Title = end.Title.With(name) };
    }
}
