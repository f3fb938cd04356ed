namespace Corvane.Engine.Platform;

/// <summary>The few keys that the game answers to.</summary>
public enum Key
{
    Other,
    Escape,
    Enter,
    Backspace,
    F1,
    F12,
}
