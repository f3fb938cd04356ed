using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>The level that the player works towards, and how far he is.</summary>
public sealed class PassProgress : Behaviour
{
    private const float BadgeSize = 108;

    private readonly Visual _badge = new(new PassBadgeLook(1));
    private readonly Bar _bar = new(Palette.Yellow);
    private int _level = -1;

    /// <summary>A level was reached before the player's eyes.</summary>
    public event Action? Risen;

    /// <summary>What points fly to.</summary>
    public SceneObject Badge { get; } = new("Level", Rect.At(2, -8, BadgeSize, BadgeSize));

    /// <summary>How much room is left for something else on the right.</summary>
    public float Margin { get; init; } = 30;

    /// <param name="hidden">Points that the player has, but has not seen arriving yet.</param>
    public void Show(PassTrack track, LocalizationManager texts, int hidden = 0)
    {
        var progress = track.Config.GetCurrentBbLevel(Math.Max(0, track.Points - hidden));
        if (_level > 0 && progress.Level > _level) Risen?.Invoke();
        _level = progress.Level;
        _badge.Look = new PassBadgeLook(progress.IsOverLevel ? 0 : progress.Level + 1);
        _bar.Value = progress.PointsForThisLevel / (float)progress.PointsTillNextLevel;
        _bar.Text = string.Create(texts, $"{progress.PointsForThisLevel:N0} / {progress.PointsTillNextLevel:N0}");
    }

    protected override void OnAwake()
    {
        Badge.Add(_badge);
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(new(Palette.Rgb(0x8A5BE8), Palette.Rgb(0x4A259E))) { Radius = 32 }),
            new("Bar", Rect.At(98, (Rect.Height - 44) / 2, Rect.Width - 98 - Margin, 44)) { _bar },
            Badge,
        ]);
    }
}
