using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Text;

/// <param name="Font">Its file's name.</param>
/// <param name="Outline">The width of the stroke round the letters, half of which stands out; 0 for none.</param>
public sealed record TextStyle(string Font, float Size, Shade Colour, float Outline = 0, SKColor OutlineColour = default)
{
    /// <summary>From one baseline to the next, as a share of the size.</summary>
    public float LineHeight { get; init; } = 1.28f;

    /// <summary>What words stand further apart than the font says, as a share of the size.</summary>
    public float WordGap { get; init; }
}
