using System.Numerics;
using Corvane.Engine.Drawing;

namespace Corvane.Engine.Platform;

/// <summary>What a window, or a test in its place, tells the game. Positions are pixels of the surface, y down.</summary>
public interface IWindowClient
{
    /// <summary>Called in each frame before the surface changes its size, until the client is ready or it takes too long.</summary>
    bool Prepare(int width, int height);

    /// <summary>Called once before the first frame and after every change of the surface's size.</summary>
    void Resize(int width, int height);

    void PointerDown(Vector2 position);

    void PointerMove(Vector2 position);

    void PointerUp(Vector2 position);

    /// <summary>Turns of the wheel, positive away from the player.</summary>
    void Wheel(Vector2 position, float turns);

    /// <summary>A key that is held comes again and again only if it is <see cref="Key.Backspace"/>.</summary>
    void KeyDown(Key key);

    /// <summary>Letters are only sent while this is set: some systems show a keyboard for them.</summary>
    bool WantsText { get; }

    void TextTyped(string text);

    /// <summary>
    /// The window went out of sight or the computer has slept (true), or the player came back. In between the game stands still: no frames.
    /// </summary>
    void Pause(bool paused);

    /// <summary>About once a second while the game is paused.</summary>
    void Rest();

    /// <summary>The window is out of sight and should remind the player of itself. Asked after each rest; he may not see it before.</summary>
    bool WantsAttention { get; }

    /// <summary>The player closes the window; the game was paused before. No frame follows.</summary>
    void Close();

    /// <summary>One frame of the game, after the input of this frame. The real time that passed is not clamped.</summary>
    void Step(float seconds);

    /// <summary>Draws the current frame on the whole surface.</summary>
    /// <param name="isKept">The last one is still there: what looks the same needn't be drawn.</param>
    /// <returns>False if that is all of it: then the frame needn't be shown.</returns>
    bool Draw(Surface surface, bool isKept);
}
