using static SDL.SDL3;

namespace Corvane.Engine.Platform;

/// <summary>
/// Limits the window's loop to 61 frames a second. Usually, the graphics driver waits for the screen, but not if the window is covered, and
/// some drivers never do. The limit is just above 60, so that a screen of 60 Hz sets the pace and no frame is shown twice.
/// </summary>
internal sealed class FramePacer
{
    private const ulong Step = 1_000_000_000 / 61;

    private ulong _next = SDL_GetTicksNS();

    public void Wait()
    {
        _next += Step;
        var now = SDL_GetTicksNS();
        if (_next > now) SDL_DelayPrecise(_next - now);
        // After a stall, the frames that were lost aren't made up for.
        else if (now - _next > 4 * Step) _next = now;
    }
}
