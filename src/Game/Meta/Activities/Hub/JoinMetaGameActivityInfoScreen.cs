/*
 * Invites the player to a running activity, with its scene, a description and the time left.
 * Initialize fills the fields from the activity and has to run before the player can tap, since
 * Explain needs the activity. ComposeContent then places these fields in the popup. The popup
 * doesn't open the activity itself, but closes with Apply, and whoever showed it acts on that.
 */
using Corvane.Data;
using Corvane.Data.Saves;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Looks;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Activities.Hub;

/// <summary>The popup that invites the player to an activity which runs now.</summary>
public sealed class JoinMetaGameActivityInfoScreen(ClockPill clock, DateTimeService dateTime, LocalStorage storage) : FramedPopup(860, 1040)
{
    private readonly Visual _scene = new(new ActivityScene(""));
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Visual _note = new(new PillLook("", Palette.Orange.Face));
    private readonly Label _text = new("", Lettering.Plain(42)) { Wraps = true };
    private readonly Button _join = new(new()) { Breathes = true };
    /// <summary>
    /// Null until Initialize has run.
    /// </summary>
    private IMetaGameActivityController _activity = null!;

    /// <summary>Fills the popup, and counts it as one of the activity's invitations.</summary>
    public void Initialize(IMetaGameActivityController activity)
    {
        var config = activity.Config;
        (Title, Mood) = (Texts.GetLocalization(config.HeaderScreenKey), ActivityScene.TonesOf(config.Id));
        (_scene.Look, _picture.Name, _text.Text) =
            (new ActivityScene(config.Id) { IsFramed = true }, activity.Picture, Texts.GetLocalization(config.DescriptionScreenKey));
        _note.Tell(activity.NoteKey, Texts);
        _join.Look = new(Texts.GetLocalization(config.TransitionButtonKey).ToUpper(Texts)) { Lip = 14, TextSize = 70 };
        _activity = activity;
        // The end is fixed once, so that the popup and its clock go by the same moment.
        var end = dateTime.Now + activity.BeforeActivityEndTime;
        (Ends, clock.Until) = (end, () => end);
        // Counted when the popup is filled, so an invitation that the player declines is used up
        // too. At zero, the notificator no longer picks this activity. Saving at once keeps the
        // count across a restart.
        activity.JoinData.RemainingNumbersOfShowJoinScreen--;
        storage.Save(activity.Record);
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        OpenSound = ESound.UX_PopUp_OpenEventInvite;
        // The notificator opens the activity only on this result, so closing the popup in another
        // way leads nowhere.
        _join.Clicked += () => Close(ClosingResult.Apply);
        return
        [
            new("Scene", Rect.At(24, 24, 812, 540)) { new PointerArea(Explain), _scene, new SceneObject("Picture", Rect.At(236, 130, 340, 340)) { _picture } },
            new("Note", Rect.At(280, 492, 300, 52)) { _note },
            Parts.Button(Rect.At(48, 108, 80, 72), ButtonLook.Info, Explain),
            new("Time left", Rect.At(566, 114, 246, 60)) { clock },
            new("Text", Rect.At(60, 590, 740, 200)) { _text },
            new("Join", Rect.At(60, 836, 740, 140)) { _join },
        ];
    }

    private void Explain() => OpenAbove<ImageInfoScreen>(screen => screen.Initialize(_activity));
}
