using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>Shows the next level of a track, and how many points the player has on the way there.</summary>
public sealed class PassProgress(ArrivingRewards arriving, LocalizationManager texts) : Behaviour, ILateUpdate, ICounter
{
    private const float BadgeSize = 108;

    private readonly Visual _badge = new(new PassBadgeLook(1));
    private readonly Bar _bar = new(Palette.Yellow);
    private PassTrack? _track;
    private int _level = -1;
    private int? _points;

    /// <summary>Raised when the player reaches a level while he watches.</summary>
    public event Action? Risen;

    public InventoryTypeData Kind => new(_track?.PointsType ?? default);

    public SceneObject Target { get; } = new("Level", Rect.At(2, -8, BadgeSize, BadgeSize));

    /// <summary>The width that is left free on the right, in canvas units.</summary>
    public float Margin { get; set; } = 30;

    /// <summary>Shows the player's progress on a track, and follows it from now on.</summary>
    public void Show(PassTrack track)
    {
        Keep((_track = track).Changed.Listen(ShowAnew));
        LateUpdate(0);
    }

    public void LateUpdate(float deltaTime)
    {
        if (_track is null || arriving.CountArrived(Kind, _track.Points) is var points && points == _points) return;
        _points = points;
        var progress = _track.GetShownProgress(points);
        if (_level > 0 && progress.Level > _level) Risen?.Invoke();
        _level = progress.Level;
        _badge.Look = new PassBadgeLook(progress.IsOverLevel ? 0 : progress.Level + 1);
        _bar.Value = progress.PointsForThisLevel / (float)progress.PointsTillNextLevel;
        _bar.Text = string.Create(texts, $"{progress.PointsForThisLevel:N0} / {progress.PointsTillNextLevel:N0}");
    }

    protected override void OnAwake()
    {
        Target.Add(_badge);
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(new(Palette.Rgb(0x8A5BE8), Palette.Rgb(0x4A259E))) { Radius = 32 }),
            new("Bar", Rect.At(98, (Rect.Height - 44) / 2, Rect.Width - 98 - Margin, 44)) { _bar },
            Target,
        ]);
    }

    /// <summary>Shows the progress anew in the next frame, even if the points are the same: another season has other levels.</summary>
    private void ShowAnew() => _points = null;
}
