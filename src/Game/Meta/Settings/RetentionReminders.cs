using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Frame;
using Corvane.Services.Notifications;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Settings;

/// <summary>
/// Reminds the player of the game on each of the six days after he last played. The texts go on from day to day, so that he always reads another one.
/// </summary>
public sealed class RetentionReminders(
    NotificationsData data, DateTimeService time, LocalizationManager texts, GameLoop loop, GameEventsController events, LocalStorage storage)
    : ILocalNotificator, IStartStep
{
    private const int Texts = 7, FirstId = 2;

    private static readonly TimeSpan[] Times = [new(15, 10, 0), new(20, 20, 0), new(11, 11, 0), new(18, 40, 0), new(11, 40, 0), new(19, 45, 0)];

    /// <summary>Reminders that would come sooner than this after the player has left are skipped.</summary>
    private static readonly TimeSpan Soon = TimeSpan.FromHours(2);

    public ENotificationType NotificationType => ENotificationType.Global;

    public void Start()
    {
        Remember();
        loop.Paused.Listen(isPaused =>
        {
            if (!isPaused) Remember();
        });
        // If the window stays open for days, the first battle of a day shows that the player is here.
        events.OnEndBattle.Listen(_ =>
        {
            if (data.NotificationDailyLastDate.Date != time.Today) Remember();
        });
    }

    public IEnumerable<LocalNotificationData> GetNotification()
    {
        for (var i = 0; i < Times.Length; i++)
        {
            var due = GetTime(i);
            if (due - data.NotificationDailyLastDate < Soon) continue;
            var text = (i + data.NotificationDailyLastWordIndex) % Texts + 1;
            yield return new(Text("TITLE", text), Text("BODY", text), due, (ENotificationId)(FirstId + i))
            {
                // Whoever comes back after some days only reads the latest one.
                TrueUntil = i + 1 < Times.Length ? GetTime(i + 1) : DateTime.MaxValue,
            };
        }
    }

    private DateTime GetTime(int number) => data.NotificationDailyLastDate.Date.AddDays(number + 1) + Times[number];

    private string Text(string part, int number) => texts.GetLocalization($"7DAYS_{part}_{number}", "Notifications");

    /// <summary>Notes that the player is here, and moves the texts on by the days since his last visit.</summary>
    private void Remember()
    {
        // A new player begins with the first text.
        var away = data.NotificationDailyLastDate == default ? 0 : Math.Clamp((time.Now - data.NotificationDailyLastDate).Days + 1, 1, Times.Length);
        data.NotificationDailyLastWordIndex = (data.NotificationDailyLastWordIndex + away) % Texts;
        data.NotificationDailyLastDate = time.Now;
        storage.Save(data);
    }
}
