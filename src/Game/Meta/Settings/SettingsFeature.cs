using Corvane.Data.Features;
using Corvane.Services.Notifications;

namespace Corvane.Meta.Settings;

/// <summary>What the player decides about the game itself, and the services that obey him.</summary>
public sealed class SettingsFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(CMPController), typeof(LocalNotificationController), typeof(LocalNotificationTurnOnOfferController), typeof(ReminderNotes),
        typeof(RetentionReminders), typeof(QuestReminders), typeof(PassPointsReminder), typeof(TraderReminder), typeof(SeasonReminders),
    ];
}
