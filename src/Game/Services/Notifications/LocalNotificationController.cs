using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;

namespace Corvane.Services.Notifications;

/// <summary>
/// Reminds the player of what becomes due while the game runs, if he wants it and at the hours that he allows. A game that is
/// closed reminds nobody.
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

    /// <summary>What is too late to be moved to the morning.</summary>
    private static readonly TimeSpan SoonEnough = TimeSpan.FromHours(1);

    private Dictionary<ENotificationId, Plan> _planned = [];

    public event Action<LocalNotificationData>? Delivered;

    public bool AllSettingIsOff => data.NotificationsStatus.Value.All(static status => status == 0);

    /// <summary>By their ids, at the moments when they will be shown.</summary>
    public IReadOnlyCollection<LocalNotificationData> Planned => [.. _planned.Values.Select(static plan => plan.Shown)];

    /// <summary>New kinds begin switched off.</summary>
    public void Init()
    {
        var known = data.NotificationsStatus.Value;
        if (known.Length >= Types) return;
        data.FreshInstallFlow |= known.Length == 0 && battles.CommonCompletedBattles.Value == 0;
        Array.Resize(ref known, Types);
        data.NotificationsStatus.Value = known;
        storage.Save(data);
    }

    public bool GetStatus(ENotificationType type) => data.NotificationsStatus.Value.ElementAtOrDefault((int)type) > 0;

    public void SetStatus(ENotificationType type, bool isOn)
    {
        var status = data.NotificationsStatus.Value.ToArray();
        // The first one speaks for all.
        if (type == ENotificationType.Global) Array.Fill(status, isOn ? 1 : 0);
        else status[(int)type] = isOn ? 1 : 0;
        data.NotificationsStatus.Value = status;
        storage.Save(data);
        PlanAll();
    }

    /// <summary>Shows what has become due since the last time, and asks everybody what is to come.</summary>
    public void Check()
    {
        var due = _planned.Values.Select(static plan => plan.Shown).Where(reminder => reminder.FireDate <= time.Now)
            .OrderBy(static reminder => reminder.FireDate).ToArray();
        PlanAll();
        foreach (var reminder in due.Where(IsTrue)) Delivered?.Invoke(reminder);
    }

    /// <summary>What was delivered may wait for the end of a battle.</summary>
    public bool IsTrue(LocalNotificationData reminder) => time.Now < reminder.TrueUntil;

    private void PlanAll()
    {
        var planned = new Dictionary<ENotificationId, Plan>();
        foreach (var notificator in notificators().Where(notificator => IsWanted(notificator.NotificationType)))
            errors.Guard($"{notificator.GetType().Name} -> reminders", () =>
            {
                foreach (var reminder in notificator.GetNotification())
                    if (Allow(reminder, notificator.NotificationType) is { } allowed) planned[reminder.Id] = allowed;
            });
        // Whoever is asked at night tells only what comes next. What became due since the evening is still to be shown.
        foreach (var (id, plan) in _planned)
            if (plan.Due <= time.Now && plan.Shown.FireDate > time.Now && IsWanted(plan.Type)) planned[id] = plan;
        _planned = planned;
    }

    private bool IsWanted(ENotificationType type) => GetStatus(ENotificationType.Global) && GetStatus(type);

    /// <summary>At night nothing is shown. What is due then comes in the morning, unless it would be no news by that time.</summary>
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

    private sealed record Plan(ENotificationType Type, DateTime Due, LocalNotificationData Shown);
}
