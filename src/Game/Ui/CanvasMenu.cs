using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>Where a scene's interface hangs: two layers, in which the child shown last is drawn on top.</summary>
public sealed class CanvasMenu : Behaviour
{
    public CanvasMenu(Stage stage) => stage.Root.Add(new SceneObject(nameof(CanvasMenu), Rect.Fill()) { this, MainLayer, TopLayer });

    /// <summary>Screens and popups.</summary>
    public SceneObject MainLayer { get; } = new(nameof(MainLayer), Rect.Fill());

    /// <summary>What lies above every screen.</summary>
    public SceneObject TopLayer { get; } = new(nameof(TopLayer), Rect.Fill());
}
