using Corvane.Engine.Input;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Widgets;

/// <summary>A switch whose owner decides what a click does, and shows it.</summary>
public sealed class ToggleButton(PointerArea button, IActiveMode toggle) : Behaviour
{
    public event Action? OnClicked;

    public void SetStateToggle(bool active) => toggle.SetActiveMode(active);

    protected override void OnStart() => button.Clicked += () => OnClicked?.Invoke();
}
