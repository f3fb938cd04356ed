namespace Corvane.Engine.Platform;

/// <summary>The few keys that the game answers to.</summary>
public enum Key
{
    Other,
    Escape,
    Enter,
    Backspace,

    /// <summary>Ctrl+A, or ⌘A.</summary>
    SelectAll,
    F1,
    F12,
}
