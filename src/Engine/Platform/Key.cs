namespace Corvane.Engine.Platform;

/// <summary>The keys that the game reacts to. All others are <see cref="Other"/>.</summary>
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
