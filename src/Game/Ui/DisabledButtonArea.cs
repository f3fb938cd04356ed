using System.Numerics;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Ui;

/// <summary>Reacts to the pointer in place of a button while that is disabled.</summary>
/// <param name="tapped">Called when the disabled button is tapped, to tell why nothing happens.</param>
/// <param name="held">Called when the button is held, whether it is disabled or not, to explain it.</param>
public sealed class DisabledButtonArea(PointerArea button, Action tapped, Action? held = null) : Behaviour
{
    protected override void OnAwake()
    {
        var area = new Area(button);
        area.Clicked += tapped;
        Object.Add(area);
        if (held is null) return;
        button.LongPressed += held;
        area.LongPressed += held;
    }

    private sealed class Area(PointerArea button) : PointerArea, IClickSound
    {
        ESound IClickSound.ClickSound => ESound.UX_DisabledBtn;

        /// <summary>
        /// Whether the position is on the button and the button is disabled. If it becomes enabled during a press, there is nothing left to explain.
        /// </summary>
        public override bool Covers(Vector2 position) => !button.Interactable && button.Covers(position);
    }
}
