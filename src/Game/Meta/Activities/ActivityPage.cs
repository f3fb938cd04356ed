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

/// <summary>The page of an activity: its scene with picture, name and time left, and whatever it is about below.</summary>
/// <param name="sceneHeight">How far the scene reaches down.</param>
public abstract class ActivityPage(float sceneHeight) : Screen, IActivityScreen
{
    private readonly Visual _scene = new(new ActivityScene("")), _ribbon = new(new RibbonLook("", Palette.Orange));
    private readonly Picture _picture = new("") { Floats = true };
    private readonly SceneObject _clock = new("Time left", Rect.At(390, 166, 300, 64));

    public required ClockPill Pill { private get; init; }

    public required DateTimeService Clock { private get; init; }

    public required LocalStorage Storage { private get; init; }

    protected IMetaGameActivityController Activity { get; private set; } = null!;

    protected virtual TimeSpan TimeLeft => Activity.BeforeParticipatesEndTime;

    public virtual void Initialize(IMetaGameActivityController activity)
    {
        Activity = activity;
        // The next one begins with a page of its own. Whoever has joined late may still be at this one.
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

    /// <summary>Below the clock, or beside it in a low scene.</summary>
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

    protected virtual IEnumerable<SceneObject> ComposeGround() => [new("Ground", Rect.Fill()) { new MenuGround("items/rating-points") }];

    protected abstract IEnumerable<SceneObject> ComposeContent();

    /// <summary>Something has changed while the player looks at it.</summary>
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
        // The page has to stand before anything covers it.
        if (!await Stage.Waits.Frames(3, this)) Explain();
    }

    private void Explain() => OpenAbove<ImageInfoScreen>(screen => screen.Initialize(Activity));
}
