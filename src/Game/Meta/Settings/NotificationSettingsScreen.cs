/*
 * Shows a switch for each type of reminder, and a row with the hours at which reminders may come.
 * The switches don't hold a state of their own: a click changes the status in the controller, and
 * a subscription to the saved status sets the switch. The hours have no such subscription, so
 * ShowHours is called once after composing and again when the popup for the hours has closed.
 */
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Services.Notifications;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Settings;

/// <summary>A popup to choose which reminders the player gets, and at what hours.</summary>
public sealed class NotificationSettingsScreen(LocalNotificationController reminders, NotificationsData data) : FramedPopup(860, 1330)
{
    /// <summary>
    /// The order here is the order on the screen. Row i begins at 144 + i * 126, so the eighth ends
    /// at 1134, just above the hours at 1162. A ninth would overlap them unless that row and the
    /// popup's height change too.
    /// </summary>
    private static readonly (ENotificationType Type, string Key)[] Switches =
    [
        (ENotificationType.Global, "NOTIFY_ALL"), (ENotificationType.Quests, "NOTIFY_QUESTS"), (ENotificationType.Seasons, "NOTIFY_PASS"),
        (ENotificationType.BPs, "NOTIFY_PASS_POINTS"), (ENotificationType.Tournament, "NOTIFY_TOURNAMENTS"), (ENotificationType.RaceOfChamps, "NOTIFY_RACE"),
        (ENotificationType.TestSite, "NOTIFY_TEST_SITE"), (ENotificationType.ShopUpdate, "NOTIFY_SHOP"),
    ];

    private readonly Label _hours = new("", Lettering.Value(38)) { Align = TextAlign.Left, Wraps = true };

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("SETTINGS_NOTIFICATIONS");
        yield return Parts.Sentence(Rect.At(60, 76, 740, 50), Text("NOTIFY_EXPLANATION"), Lettering.Plain(32, Palette.SecondaryText));
        foreach (var (i, (type, key)) in Switches.Index())
            yield return Parts.Show(Rect.At(50, 144 + i * 126, 760, 108), new RowLook { IsBright = type == ENotificationType.Global },
                Parts.Text(Rect.At(36, 26, 500, 56), Text(key), Lettering.Value(40), TextAlign.Left),
                new SceneObject($"Switch {type}", Rect.At(580, 20, 146, 68)) { Follow(type) });
        yield return Parts.Show(Rect.At(50, 1162, 760, 108), new RowLook(),
            new SceneObject("Hours", Rect.At(36, 8, 380, 90)) { _hours },
            new SceneObject("Change hours", Rect.At(430, 12, 300, 76))
            {
                new Button(new(Text("NOTIFY_CHANGE").ToUpper(Texts)) { Tones = Palette.Blue, Lip = 10, TextSize = 38 }, () => Forget(ChooseHours())),
            });
        ShowHours();
    }

    private Switch Follow(ENotificationType type)
    {
        var toggle = new Switch();
        toggle.Clicked += () => reminders.SetStatus(type, !reminders.GetStatus(type));
        // Ignores the value it gets and asks the controller, so a change of one type refreshes the
        // switches of the others as well.
        Keep(data.NotificationsStatus.Subscribe(_ => toggle.IsOn = reminders.GetStatus(type)));
        return toggle;
    }

    private async Task ChooseHours()
    {
        await OpenSubScreen<NotificationTimeSettingsScreen>();
        // Runs after a cancel too, which just writes the same hours again.
        ShowHours();
    }

    /// <summary>
    /// Hours are whole numbers: 9 and 21 become 09:00 and 21:00, and an end at midnight reads
    /// 24:00.
    /// </summary>
    private void ShowHours() => _hours.Text = Text("NOTIFY_HOURS").With($"{data.NotificationStartHour:00}:00", $"{data.NotificationEndHour:00}:00");
}
