using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;

namespace Corvane.Services.Notifications;

/// <summary>
/// Reminds the player of things that become due, while the game runs. Only if he has switched that on, and only at the hours that he
/// allows.
/// </summary>
public sealed class LocalNotificationController(
    Func<IEnumerable<ILocalNotificator>> notificators,
    NotificationsData data,
    BattleResultsData battles,
    DateTimeService time,
    LocalStorage storage,
    Errors errors)
{
    private static readonly int Types = Enum.GetValues<ENotificationType>().Length;

    /// <summary>
    /// The least time between planning a reminder and the moment at night when it is due. With less, it is dropped instead of being moved
    /// to the morning.
    /// </summary>
    private static readonly TimeSpan SoonEnough = TimeSpan.FromHours(1);

    private Dictionary<ENotificationId, Plan> _planned = [];

    /// <summary>Raised when a reminder is due.</summary>
    public event Action<LocalNotificationData>? Delivered;

    /// <summary>Whether the player has switched off all reminders.</summary>
    public bool AllSettingIsOff => data.NotificationsStatus.Value.All(static status => status == 0);

    /// <summary>All planned reminders, with the times at which they will be shown.</summary>
    public IReadOnlyCollection<LocalNotificationData> Planned => [.. _planned.Values.Select(static plan => plan.Shown)];

    /// <summary>Adds new kinds of reminders to the save. They are switched off at first.</summary>
    public void Init()
    {
        var known = data.NotificationsStatus.Value;
        if (known.Length >= Types) return;
        data.FreshInstallFlow |= known.Length == 0 && battles.CommonCompletedBattles.Value == 0;
        Array.Resize(ref known, Types);
        data.NotificationsStatus.Value = known;
        storage.Save(data);
    }

    /// <summary>Whether the player has switched on reminders of this kind.</summary>
    public bool GetStatus(ENotificationType type) => data.NotificationsStatus.Value.ElementAtOrDefault((int)type) > 0;

    public void SetStatus(ENotificationType type, bool isOn)
    {
        var status = data.NotificationsStatus.Value.ToArray();
        // The first switch also changes all others.
        if (type == ENotificationType.Global) Array.Fill(status, isOn ? 1 : 0);
        else status[(int)type] = isOn ? 1 : 0;
        data.NotificationsStatus.Value = status;
        storage.Save(data);
        PlanAll();
    }

    /// <summary>Delivers all reminders that have become due since the last call, and plans those to come.</summary>
    public void Check()
    {
        var due = _planned.Values.Select(static plan => plan.Shown).Where(reminder => reminder.FireDate <= time.Now)
            .OrderBy(static reminder => reminder.FireDate).ToArray();
        PlanAll();
        foreach (var reminder in due.Where(IsTrue)) Delivered?.Invoke(reminder);
    }

    /// <summary>Whether a reminder isn't pointless yet. Checked again before it is shown, as it may have waited for the end of a battle.</summary>
    public bool IsTrue(LocalNotificationData reminder) => time.Now < reminder.TrueUntil;

    private void PlanAll()
    {
        var planned = new Dictionary<ENotificationId, Plan>();
        foreach (var notificator in notificators().Where(notificator => GetStatus(notificator.NotificationType)))
            errors.Guard($"{notificator.GetType().Name} -> reminders", () =>
            {
                foreach (var reminder in notificator.GetNotification())
                    if (Allow(reminder, notificator.NotificationType) is { } allowed) planned[reminder.Id] = allowed;
            });
        // Services only return reminders that are still to come. Those that became due at night, and wait for the morning, are kept.
        foreach (var (id, plan) in _planned)
            if (plan.Due <= time.Now && plan.Shown.FireDate > time.Now && GetStatus(plan.Type)) planned[id] = plan;
        _planned = planned;
    }

    /// <summary>
    /// Plans a reminder. If it is due at night, it is moved to the morning. Null if it is in the past, or would be pointless by then.
    /// </summary>
    private Plan? Allow(LocalNotificationData reminder, ENotificationType type)
    {
        var due = reminder.FireDate.Kind == DateTimeKind.Utc ? reminder.FireDate + (time.Now - time.UtcNow) : reminder.FireDate;
        if (due <= time.Now) return null;
        if (due.Hour >= data.NotificationStartHour && due.Hour < data.NotificationEndHour) return new(type, due, reminder with { FireDate = due });
        if (due - time.Now <= SoonEnough && !_planned.ContainsKey(reminder.Id)) return null;
        var morning = due.Hour < data.NotificationStartHour ? due.Date : due.Date.AddDays(1);
        var shown = reminder with { FireDate = morning.AddHours(data.NotificationStartHour).AddMinutes(due.Minute) };
        return shown.FireDate < reminder.TrueUntil ? new(type, due, shown) : null;
    }

    /// <summary>A planned reminder, and when it would have been due if there were no hours without reminders.</summary>
    private sealed record Plan(ENotificationType Type, DateTime Due, LocalNotificationData Shown);
}
