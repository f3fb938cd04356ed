using System.Numerics;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Ui;

/// <summary>Takes the touches of a button while it is not lit.</summary>
/// <param name="tapped">Says why nothing happens.</param>
/// <param name="held">Explains the button, whether it is lit or not.</param>
public sealed class UnlitArea(PointerArea button, Action tapped, Action? held = null) : Behaviour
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

        /// <summary>Also while a finger is down, the button can be lit: then there is nothing to explain.</summary>
        public override bool Covers(Vector2 position) => !button.Interactable && button.Covers(position);
    }
}
