using Corvane.Data.Features;
using Corvane.Engine;
using Corvane.Engine.Animation;
using Corvane.Engine.Frame;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Services.Analytics;
using Corvane.Services.Notifications;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Settings;

/// <summary>
/// Shows reminders as small notes in the menu, one after the other. They wait while the player is in a battle. If the window is in the background, it
/// asks for attention.
/// </summary>
public sealed class ReminderNotes(
    LocalNotificationController reminders,
    SceneLoader scenes,
    CanvasMenu canvas,
    GameLoop loop,
    Waits waits,
    Errors errors,
    SoundController sounds,
    AnalyticsHelper analytics) : IStartStep
{
    private const float SecondsBetweenChecks = 10, SecondsShown = 6;

    private readonly Queue<LocalNotificationData> _waiting = [];
    // Whether the window is in the background.
    private bool _isAway;

    public void Start()
    {
        reminders.Init();
        reminders.Delivered += Remind;
        loop.Paused.Listen(isPaused => _isAway = isPaused);
        loop.Resting.Listen(reminders.Check);
        errors.Forget(nameof(ReminderNotes), Watch());
    }

    /// <summary>Adds the reminder to those that will be shown.</summary>
    public void Remind(LocalNotificationData reminder)
    {
        _waiting.Enqueue(reminder);
        loop.WantsAttention |= _isAway;
        analytics.LogNotificationReceived(reminder.Id, !_isAway);
    }

    /// <summary>Checks every few seconds for due reminders, and shows those that are still true.</summary>
    private async Task Watch()
    {
        do
        {
            reminders.Check();
            while (scenes.Current == EScene.Menu && _waiting.TryDequeue(out var reminder))
                if (reminders.IsTrue(reminder)) await Show(reminder);
        }
        while (!await waits.RealSeconds(SecondsBetweenChecks));
    }

    private async Task Show(LocalNotificationData reminder)
    {
        var (tap, isRead) = (new PointerArea(), false);
        tap.Clicked += () => isRead = true;
        var note = new SceneObject("Reminder", Rect.At(110, 20, 860, 190))
        {
            tap,
            new Visual(new PanelLook(Palette.LightPanel) { Radius = 40, Outline = 7 }),
            new SceneObject("Bell", Rect.At(28, 28, 134, 134)) { new Picture("ui/notifications") },
            Parts.Text(Rect.At(190, 32, 640, 60), reminder.Title, Lettering.Value(44), TextAlign.Left),
            Parts.Text(Rect.At(190, 96, 640, 54), reminder.Body, Lettering.Plain(34, Palette.SecondaryText), TextAlign.Left),
        };
        canvas.TopLayer.Add(note);
        sounds.PlaySound(ESound.UX_Reminder);
        var place = note.Rect!.Position;
        note.Rect.Position = place with { Y = place.Y + 260 };
        note.Play(note.MoveTo(place, 0.35f, Ease.Back));
        for (var left = SecondsShown; left > 0 && !isRead; left -= 0.1f)
            if (await waits.RealSeconds(0.1f, note)) return;
        sounds.PlaySound(ESound.UX_Notification_Close);
        note.Play(note.MoveTo(place with { Y = place.Y + 260 }, 0.25f, Ease.In));
        await waits.RealSeconds(0.3f, note);
        note.Destroy();
    }
}
