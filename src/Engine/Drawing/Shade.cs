using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A vertical gradient between two colours.</summary>
public readonly record struct Shade(SKColor Top, SKColor Bottom)
{
    public Shade Fade(float alpha) => new(Top.Fade(alpha), Bottom.Fade(alpha));

    public static implicit operator Shade(SKColor colour) => new(colour, colour);
}

public static class Colours
{
    /// <summary>The colour with its opacity multiplied by <paramref name="alpha"/>.</summary>
    public static SKColor Fade(this SKColor colour, float alpha) => colour.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * colour.Alpha));

    /// <summary>A mixture of two colours.</summary>
    /// <param name="share">The share of the other colour, from 0 to 1.</param>
    public static SKColor Mix(this SKColor colour, SKColor other, float share) => new(
        (byte)float.Lerp(colour.Red, other.Red, share),
        (byte)float.Lerp(colour.Green, other.Green, share),
        (byte)float.Lerp(colour.Blue, other.Blue, share),
        (byte)float.Lerp(colour.Alpha, other.Alpha, share));
}
