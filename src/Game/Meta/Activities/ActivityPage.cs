using Corvane.Data;
using Corvane.Data.Saves;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Looks;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Activities;

/// <summary>The screen of an activity: at the top its scene with picture, name and the time left, below it whatever the activity is about.</summary>
/// <param name="sceneHeight">The height of the scene, in canvas units.</param>
public abstract class ActivityPage(float sceneHeight) : Screen, IActivityScreen
{
    private readonly Visual _scene = new(new ActivityScene("")), _ribbon = new(new RibbonLook("", Palette.Orange));
    private readonly Picture _picture = new("") { Floats = true };
    private readonly SceneObject _clock = new("Time left", Rect.At(390, 166, 300, 64));

    public required ClockPill Pill { private get; init; }

    public required DateTimeService Clock { private get; init; }

    public required LocalStorage Storage { private get; init; }

    protected IMetaGameActivityController Activity { get; private set; } = null!;

    /// <summary>The time that the clock on the screen shows. If it is over, the clock is hidden.</summary>
    protected virtual TimeSpan TimeLeft => Activity.BeforeParticipatesEndTime;

    public virtual void Initialize(IMetaGameActivityController activity)
    {
        Activity = activity;
        // The screen closes when both the activity and the player's own time in it are over.
        Ends = Clock.Now + (activity.BeforeActivityEndTime > activity.BeforeParticipatesEndTime
            ? activity.BeforeActivityEndTime
            : activity.BeforeParticipatesEndTime);
        var config = activity.Config;
        _scene.Look = new ActivityScene(config.Id);
        _ribbon.Look = new RibbonLook(Texts.GetLocalization(config.NameLocalizationKey).ToUpper(Texts), ActivityScene.TonesOf(config.Id)) { Room = (62, 62) };
        _picture.Name = activity.Picture;
        activity.JoinData.HasVisitActivityScreen = true;
        Storage.Save(activity.Record);
        Pill.Until = () => Clock.Now + TimeLeft;
        Refresh();
        Keep(activity.Changed.Listen(Refresh));
    }

    /// <summary>Where the activity's picture is: below the clock, or beside the clock if the scene is low.</summary>
    private Rect PlaceOfPicture
    {
        get
        {
            const float underClock = 236, ground = 30;
            var size = Math.Min(270, sceneHeight - ground - underClock);
            return size > 100 ? Rect.At(540 - size / 2, sceneHeight - ground - size, size, size) : Rect.At(44, sceneHeight - 214, 310, 310);
        }
    }

    protected sealed override IEnumerable<SceneObject> Compose() =>
    [
        new("Cover", Rect.Fill()) { new PointerArea() },
        .. ComposeGround(),
        new("Scene", Rect.Top(sceneHeight)) { _scene },
        new("Picture", PlaceOfPicture) { new PointerArea(Explain), _picture },
        .. ComposeContent(),
        new("Name", Rect.At(190, 34, 700, 100)) { _ribbon },
        new("Info", Rect.At(24, 40, 88, 80)) { new Button(ButtonLook.Info, Explain) },
        new("Close", Rect.At(968, 40, 88, 80)) { new Button(ButtonLook.ClosePage, () => Close()) },
        _clock,
    ];

    /// <summary>The background of the whole screen.</summary>
    protected virtual IEnumerable<SceneObject> ComposeGround() => [new("Ground", Rect.Fill()) { new MenuGround("items/rating-points") }];

    /// <summary>The content below the scene.</summary>
    protected abstract IEnumerable<SceneObject> ComposeContent();

    /// <summary>Shows the current state of the activity. Called when the screen opens, and each time the activity has changed.</summary>
    protected virtual void Refresh() => _clock.Active = TimeLeft > TimeSpan.Zero;

    protected override void OnAwake()
    {
        base.OnAwake();
        _clock.Add(Pill);
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (!Activity.JoinData.ShowedTutorial) Forget(Introduce());
    }

    protected override void OnEscape() => Close();

    private async Task Introduce()
    {
        // Waits until the screen is drawn before a popup covers it.
        if (!await Stage.Waits.Frames(3, this)) Explain();
    }

    private void Explain() => OpenAbove<ImageInfoScreen>(screen => screen.Initialize(Activity));
}
