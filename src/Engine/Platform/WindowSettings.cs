using SkiaSharp;

namespace Corvane.Engine.Platform;

public sealed record WindowSettings(string Title)
{
    /// <summary>The window's first size, in units of the screen. Null for a size that suits the screen.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>The size in which the window was closed last time. It is used if <see cref="Size"/> is null and the screen has room for it.</summary>
    public (int Width, int Height)? LastSize { get; init; }

    /// <summary>The path of a picture file.</summary>
    public string? Icon { get; init; }

    /// <summary>The colour that fills the window until the first frame is ready.</summary>
    public SKColor Ground { get; init; }

    /// <summary>Whether to draw without a display.</summary>
    public bool Offscreen { get; init; }

    /// <summary>Whether frames follow each other without a pause, to measure how long they take.</summary>
    public bool Unpaced { get; init; }
}
