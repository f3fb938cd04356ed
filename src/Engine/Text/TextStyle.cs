using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Text;

/// <summary>The font, size and colours of a text.</summary>
/// <param name="Font">The name of the font's file.</param>
/// <param name="Outline">The width of the stroke round the letters, half of which lies outside of them; 0 for none.</param>
public sealed record TextStyle(string Font, float Size, Shade Colour, float Outline = 0, SKColor OutlineColour = default)
{
    /// <summary>The distance from one baseline to the next, as a multiple of the size.</summary>
    public float LineHeight { get; init; } = 1.28f;

    /// <summary>The additional width of spaces, as a share of the size.</summary>
    public float WordGap { get; init; }
}
