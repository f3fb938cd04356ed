using Corvane.Engine.Input;

namespace Corvane.Services.Sound;

/// <summary>An area whose click has a sound of its own.</summary>
public interface IClickSound
{
    ESound ClickSound { get; }
}

/// <summary>Plays a sound whenever the player clicks something.</summary>
public sealed class ClickSounds
{
    public ClickSounds(Pointer pointer, Lazy<SoundController> sounds) =>
        pointer.AnyClick.Listen(area => sounds.Value.PlaySound((area as IClickSound)?.ClickSound ?? ESound.UX_CommonBtn));
}
