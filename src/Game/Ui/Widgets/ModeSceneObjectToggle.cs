using Corvane.Engine.Scene;

namespace Corvane.Ui.Widgets;

/// <summary>Something with two looks.</summary>
public interface IActiveMode
{
    void SetActiveMode(bool enable);
}

/// <summary>Shows one set of objects or the other.</summary>
public sealed class ModeSceneObjectToggle(SceneObject[] enables, SceneObject[] disables) : IActiveMode
{
    public void SetActiveMode(bool enable)
    {
        foreach (var item in enables) item.Active = enable;
        foreach (var item in disables) item.Active = !enable;
    }

    public void SetActiveTrue() => SetActiveMode(true);

    public void SetActiveFalse() => SetActiveMode(false);
}
