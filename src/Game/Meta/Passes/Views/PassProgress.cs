using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>The level that the player works towards, and how far he is.</summary>
public sealed class PassProgress(ArrivingRewards arriving, LocalizationManager texts) : Behaviour, ILateUpdate, ICounter
{
    private const float BadgeSize = 108;

    private readonly Visual _badge = new(new PassBadgeLook(1));
    private readonly Bar _bar = new(Palette.Yellow);
    private PassTrack? _track;
    private int _level = -1;
    private int? _points;

    /// <summary>A level was reached before the player's eyes.</summary>
    public event Action? Risen;

    public InventoryTypeData Kind => new(_track?.PointsType ?? default);

    public SceneObject Target { get; } = new("Level", Rect.At(2, -8, BadgeSize, BadgeSize));

    /// <summary>How much room is left for something else on the right.</summary>
    public float Margin { get; set; } = 30;

    public void Show(PassTrack track)
    {
        Keep((_track = track).Changed.Listen(ShowAnew));
        LateUpdate(0);
    }

    public void LateUpdate(float deltaTime)
    {
        if (_track is null || arriving.CountArrived(Kind, _track.Points) is var points && points == _points) return;
        _points = points;
        var progress = _track.Config.GetCurrentBbLevel(points);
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

    /// <summary>Another season has other levels.</summary>
    private void ShowAnew() => _points = null;
}
