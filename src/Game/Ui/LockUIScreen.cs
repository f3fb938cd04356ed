using Corvane.Engine.Input;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>An invisible screen that keeps the player from touching anything below it.</summary>
public sealed class LockUIScreen : Screen
{
    public LockUIScreen() => AnalyticsName = "";

    protected override IEnumerable<SceneObject> Compose() => [new("Lock", Rect.Fill()) { new PointerArea() }];
}
