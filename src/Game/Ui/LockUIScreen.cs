using Corvane.Engine.Input;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>Nothing to be seen, but nothing below can be touched.</summary>
public sealed class LockUIScreen : Screen
{
    public LockUIScreen() => AnalyticsName = "";

    protected override IEnumerable<SceneObject> Compose() => [new("Lock", Rect.Fill()) { new PointerArea() }];
}
