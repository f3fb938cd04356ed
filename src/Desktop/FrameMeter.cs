using System.Diagnostics;
using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Platform;

namespace Corvane.Desktop;

/// <summary>
/// Measures how long frames take. It stands between the window and the game, and passes everything on. The time counts from the start of
/// one frame to the start of the next, so that it includes the work of the graphics driver.
/// </summary>
/// <param name="count">Called after each frame, with its time in milliseconds.</param>
internal sealed class FrameMeter(IWindowClient game, Action<double> count) : IWindowClient
{
    private long? _started;

    /// <summary>The surface on which the last frame was drawn; null before the first one.</summary>
    public Surface? Surface { get; private set; }

    public void Step(float seconds)
    {
        if (_started is { } started) count(Stopwatch.GetElapsedTime(started).TotalMilliseconds);
        // Only now, so that the callback's own time isn't included.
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
