using SkiaSharp;

namespace Corvane.Engine.Platform;

public sealed record WindowSettings(string Title)
{
    /// <summary>The first size in units of the screen; null takes one that suits the screen.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>A picture file.</summary>
    public string? Icon { get; init; }

    /// <summary>Fills the window until the first frame is ready.</summary>
    public SKColor Ground { get; init; }

    /// <summary>Draws as in a window, but needs no display.</summary>
    public bool Offscreen { get; init; }

    /// <summary>Frames follow each other without a rest, to measure them.</summary>
    public bool Unpaced { get; init; }
}
