using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>
/// The root object of a scene's interface. It has two layers for screens, and in each of them the child added last is drawn on top.
/// </summary>
public sealed class CanvasMenu : Behaviour
{
    public CanvasMenu(Stage stage) => stage.Root.Add(new SceneObject(nameof(CanvasMenu), Rect.Fill()) { this, MainLayer, TopLayer });

    /// <summary>The layer of most screens and popups.</summary>
    public SceneObject MainLayer { get; } = new(nameof(MainLayer), Rect.Fill());

    /// <summary>The layer in front of <see cref="MainLayer"/>, for what lies above every screen, such as short breaks and flying rewards.</summary>
    public SceneObject TopLayer { get; } = new(nameof(TopLayer), Rect.Fill());
}
