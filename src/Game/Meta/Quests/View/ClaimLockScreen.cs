using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Guides;

namespace Corvane.Meta.Quests.View;

/// <summary>Leaves one button free, and nothing else.</summary>
public sealed class ClaimLockScreen : Screen
{
    private const float FadeSeconds = 0.3f;

    private readonly InverseShadowMaskUI _mask = new();
    private SceneObject _button = null!;

    public void Initialize(SceneObject button) => _button = button;

    protected override IEnumerable<SceneObject> Compose() => [new("Dark", Rect.Fill()) { _mask }];

    protected override void OnStart()
    {
        base.OnStart();
        _mask.Show(FadeSeconds, _mask.Around(_button, padding: 16, radius: 40));
    }
}
