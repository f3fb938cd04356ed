/*
 * Lets the player turn two wheels to the first and last hour for reminders. The wheels count
 * positions from 0 to 23, but the start wheel shows 0 to 23 and the end wheel 1 to 24, so equal
 * positions are one hour apart. KeepOrder uses this after each turn, and Apply converts the
 * positions back to hours and saves them. Until then the data stays unchanged, so cancelling only
 * has to close the popup.
 */
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Settings;

/// <summary>A popup to choose the hours between which reminders can come, with at least one hour between them.</summary>
public sealed class NotificationTimeSettingsScreen(NotificationsData data, LocalStorage storage) : FramedPopup(860, 700)
{
    private const float HourHeight = 110;
    private const int Hours = 24;

    private readonly SnapScroll _from = new(isVertical: true), _to = new(isVertical: true);

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("NOTIFY_TIME");
        _from.Turned += _ => KeepOrder();
        _to.Turned += _ => KeepOrder();
        return
        [
            Parts.Text(Rect.At(90, 76, 300, 50), Text("NOTIFY_FROM"), Lettering.Plain(36, Palette.SecondaryText)),
            Parts.Text(Rect.At(470, 76, 300, 50), Text("NOTIFY_TO"), Lettering.Plain(36, Palette.SecondaryText)),
            Wheel("From", 90, _from, first: 0),
            Wheel("To", 470, _to, first: 1),
            Parts.Button(Rect.At(50, 530, 320, 124), new(Text("BUTTON_CANCEL").ToUpper(Texts)) { Tones = Palette.Grey }, () => Close()),
            Parts.Button(Rect.At(400, 530, 410, 124), new(Text("BUTTON_OK").ToUpper(Texts)), Apply),
        ];
    }

    protected override void OnAppearing()
    {
        base.OnAppearing();
        // An end at 21:00 is position 20. The end wheel goes first, so that KeepOrder compares the
        // start with the saved end and not with the wheel's earlier position.
        _to.Go(data.NotificationEndHour - 1, atOnce: true);
        _from.Go(data.NotificationStartHour, atOnce: true);
    }

    private static SceneObject Wheel(string name, float x, SnapScroll wheel, int first)
    {
        // The two additional rows stay empty, one above and one below the hours, so that the first
        // and the last hour can also reach the middle of the three visible rows.
        var hours = new SceneObject("Hours", Rect.Top((Hours + 2) * HourHeight));
        foreach (var hour in Enumerable.Range(0, Hours))
            hours.Add(new SceneObject($"{hour + first}", Rect.Top(HourHeight, (hour + 1) * HourHeight))
            {
                new PointerArea(() => wheel.Go(hour)), new Label($"{hour + first:00}:00", Lettering.Loud(62)),
            });
        return new("Wheel", Rect.At(x, 140, 300, 3 * HourHeight))
        {
            new Visual(new WellLook()),
            new SceneObject("Middle", Rect.At(10, HourHeight, 280, HourHeight)) { new Visual(new FlatLook(Palette.Yellow.Face.Fade(0.5f)) { Radius = 26 }) },
            new SceneObject(name, Rect.Fill()) { wheel, hours },
        };
    }

    /// <summary>If the start is later than the end, moves the end along.</summary>
    private void KeepOrder()
    {
        // With the start at position 12 and the end at 9, the end goes to 12, which is 13:00.
        // Equal positions are fine.
        if (_from.Current > _to.Current) _to.Go(_from.Current);
    }

    /// <summary>
    /// Takes the larger position for the end, in case that wheel hasn't caught up with the start. A
    /// start at 23 gives an end at 24, so the hours can't run past midnight.
    /// </summary>
    private void Apply()
    {
        (data.NotificationStartHour, data.NotificationEndHour) = (_from.Current, Math.Max(_from.Current, _to.Current) + 1);
        storage.Save(data);
        Close();
    }
}
