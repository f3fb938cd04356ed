using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Guides;

namespace Corvane.Meta.Quests.View;

/// <summary>A dark screen that lets the player tap only one button, and points a finger at it.</summary>
public sealed class ClaimLockScreen(GuideUI guide) : Screen, IUpdate
{
    private Func<SceneObject?> _find = null!;
    private SceneObject? _shown;

    /// <param name="find">Returns the button, or null if there is none yet. Called again if the button is destroyed.</param>
    public void Initialize(Func<SceneObject?> find) => _find = find;

    public void Update(float deltaTime)
    {
        if (_shown is { IsAlive: true } || _find() is not { } button) return;
        _shown = button;
        guide.Show(new() { Holes = [new(button, 20, 44, Least: 200)], Finger = new(0.7f, 0.9f), FingerSide = EFingerSide.BelowLeft, FadeSeconds = 1 });
    }

    protected override IEnumerable<SceneObject> Compose() => [new("Guide", Rect.Fill()) { guide }];
}
