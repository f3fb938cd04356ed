using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>An artwork that fills a rectangle of any size.</summary>
public abstract record Look : Artwork
{
    public float Width { get; init; }

    public float Height { get; init; }

    /// <summary>How far outlines and shadows reach beyond the rectangle.</summary>
    protected virtual (float Sides, float Below) Overhang => (8, 8);

    public override SKRect Measure(Assets assets)
    {
        var (sides, below) = Overhang;
        return new(-sides, -sides, Width + sides, Height + below);
    }

    public Look Fit(float width, float height) => Width == width && Height == height ? this : this with { Width = width, Height = height };
}
