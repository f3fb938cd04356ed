using System.Diagnostics;
using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Platform;

namespace Corvane.Desktop;

/// <summary>
/// Stands between the window and the game, and takes the time from one frame's start to the next one's, so that what
/// the graphics driver does when the frame is shown counts too.
/// </summary>
/// <param name="count">Gets the milliseconds of each frame when it is over.</param>
internal sealed class FrameMeter(IWindowClient game, Action<double> count) : IWindowClient
{
    private long? _started;

    /// <summary>The last frame was drawn on it.</summary>
    public Surface? Surface { get; private set; }

    public void Step(float seconds)
    {
        if (_started is { } started) count(Stopwatch.GetElapsedTime(started).TotalMilliseconds);
        // What is done with the time is no part of it.
        _started = Stopwatch.GetTimestamp();
        game.Step(seconds);
    }

    public bool Prepare(int width, int height) => game.Prepare(width, height);

    public void Resize(int width, int height) => game.Resize(width, height);

    public void PointerDown(Vector2 position) => game.PointerDown(position);

    public void PointerMove(Vector2 position) => game.PointerMove(position);

    public void PointerUp(Vector2 position) => game.PointerUp(position);

    public void Wheel(Vector2 position, float turns) => game.Wheel(position, turns);

    public void KeyDown(Key key) => game.KeyDown(key);

    public bool WantsText => game.WantsText;

    public void TextTyped(string text) => game.TextTyped(text);

    public void Pause(bool paused) => game.Pause(paused);

    public void Rest() => game.Rest();

    public bool WantsAttention => game.WantsAttention;

    public void Close() => game.Close();

    public bool Draw(Surface surface, bool isKept) => game.Draw(Surface = surface, isKept);
}
