using Corvane.Engine.Input;
using Corvane.Engine.Scene;

namespace Corvane.Services.Sound;

/// <summary>What is heard when the button on the same object is clicked.</summary>
public sealed class ButtonSound(SoundController sounds, ESound sound = ESound.UX_CommonBtn) : Behaviour
{
    protected override void OnAwake()
    {
        if (Object.Get<PointerArea>() is { } button) button.Clicked += () => sounds.PlaySound(sound);
    }
}
