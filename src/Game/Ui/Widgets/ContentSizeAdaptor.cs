using Corvane.Engine.Scene;

namespace Corvane.Ui.Widgets;

/// <summary>Makes something as high as several others together, of which some may be hidden.</summary>
public sealed class ContentSizeAdaptor(SceneObject target, params SceneObject[] observables) : Behaviour
{
    public float AddSize { get; init; }

    public void Rebuild()
    {
        var height = AddSize;
        foreach (var item in observables)
            if (item is { Active: true, Rect: { } rect }) height += rect.Height;
        target.Rect!.Height = height;
    }

    public async Task Rebuild(int waitFrame)
    {
        if (waitFrame > 0 && await Stage.Waits.Frames(waitFrame, this)) return;
        Rebuild();
    }
}
