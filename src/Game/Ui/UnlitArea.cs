using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Ui;

/// <summary>Takes the touches of a button while it is not lit.</summary>
/// <param name="tapped">Says why nothing happens.</param>
/// <param name="held">Explains the button, whether it is lit or not.</param>
public sealed class UnlitArea(PointerArea button, Action tapped, Action? held = null) : Behaviour, IUpdate
{
    private readonly Area _area = new() { Enabled = false };

    public void Update(float deltaTime) => _area.Enabled = !button.Interactable;

    protected override void OnAwake()
    {
        _area.Clicked += tapped;
        Object.Add(_area);
        if (held is null) return;
        button.LongPressed += held;
        _area.LongPressed += held;
    }

    private sealed class Area : PointerArea, IClickSound
    {
        ESound IClickSound.ClickSound => ESound.UX_DisabledBtn;
    }
}
