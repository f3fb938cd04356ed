/*
 * Names the service types for consent, the offer, the notes and the reminders of this folder, so a
 * new service of the settings has to be added to this list.
 */
using Corvane.Data.Features;
using Corvane.Services.Notifications;

namespace Corvane.Meta.Settings;

/// <summary>Registers the services for consent and reminders.</summary>
public sealed class SettingsFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(CMPController), typeof(LocalNotificationController), typeof(LocalNotificationTurnOnOfferController), typeof(ReminderNotes),
        typeof(RetentionReminders), typeof(QuestReminders), typeof(PassPointsReminder), typeof(TraderReminder), typeof(SeasonReminders),
    ];
}
