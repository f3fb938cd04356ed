using static SDL.SDL3;

namespace Corvane.Engine.Platform;

/// <summary>
/// Holds the loop back where the screen does not: drivers ignore its rhythm for covered windows, and some always.
/// It runs a touch faster than 60 frames a second, so that a 60 Hz screen sets the pace and no frame is shown twice.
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
        // After a stall the lost frames are not made up for.
        else if (now - _next > 4 * Step) _next = now;
    }
}
