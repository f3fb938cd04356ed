using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The four shades of one colour that make a flat shape look like candy.</summary>
/// <param name="Lip">The side that is seen below a face, and dark fields on it.</param>
/// <param name="Shine">The light along the upper edge.</param>
public readonly record struct Tones(SKColor Light, SKColor Full, SKColor Lip, SKColor Shine)
{
    public Shade Face => new(Light, Full);
}
