using Corvane.Engine.Input;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Widgets;

/// <summary>Answers when the finger comes down, not when it leaves.</summary>
public sealed class FastButton(PointerArea area) : Behaviour
{
    public event Action? OnClick;

    public bool Interactable { get; set; } = true;

    protected override void OnAwake() => area.Pressed += _ =>
    {
        if (Interactable) OnClick?.Invoke();
    };
}
