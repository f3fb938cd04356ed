using System.Numerics;
using Corvane.Engine.Drawing;

namespace Corvane.Engine.Platform;

/// <summary>
/// The game as its window sees it. The window, or a test, reports input and asks for frames. Positions are in pixels of the surface, y
/// down.
/// </summary>
public interface IWindowClient
{
    /// <summary>
    /// Prepares images for a new size of the surface, in pixels. Called in each frame until everything is ready or it takes too long.
    /// </summary>
    /// <returns>Whether everything is ready.</returns>
    bool Prepare(int width, int height);

    /// <summary>Sets the surface's size in pixels. Called before the first frame, and whenever the size has changed.</summary>
    void Resize(int width, int height);

    void PointerDown(Vector2 position);

    void PointerMove(Vector2 position);

    void PointerUp(Vector2 position);

    /// <summary>Reports how far the mouse wheel was turned, in steps. Away from the player is positive.</summary>
    void Wheel(Vector2 position, float turns);

    /// <summary>Reports that a key was pressed. While it is held, only <see cref="Key.Backspace"/> is reported again.</summary>
    void KeyDown(Key key);

    /// <summary>Whether the game wants typed text. It is only reported then, and some systems show a keyboard meanwhile.</summary>
    bool WantsText { get; }

    void TextTyped(string text);

    /// <summary>
    /// Pauses the game (true), since its window is out of sight or the computer has slept, or lets it go on (false). In a pause, there are
    /// no frames.
    /// </summary>
    void Pause(bool paused);

    /// <summary>Called about once a second while the game is paused.</summary>
    void Rest();

    /// <summary>Whether the window should flash to remind the player of the game. Checked after each <see cref="Rest"/>.</summary>
    bool WantsAttention { get; }

    /// <summary>Called when the player closes the window. The game is already paused, and no frame follows.</summary>
    void Close();

    /// <summary>Runs one frame of the game. The input of this frame was reported before.</summary>
    /// <param name="seconds">The real time since the last frame, however long it was.</param>
    void Step(float seconds);

    /// <summary>Draws the current frame on the whole surface.</summary>
    /// <param name="isKept">Whether the last frame is still on the surface. If so, only the places that have changed need to be drawn.</param>
    /// <returns>Whether anything was drawn. If not, the frame needn't be shown.</returns>
    bool Draw(Surface surface, bool isKept);
}
