using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>An arrow that leads from an old value to the new one.</summary>
public sealed record ArrowLook(SKColor? Colour = null) : Look
{
    protected override (float Sides, float Below) Overhang => (6, 6);

    public override void Paint(Painter painter) =>
        painter.Canvas.Fill([new(0, 0), new(Width, Height / 2), new(0, Height)], Colour ?? Palette.Green.Light, 5, Palette.Ink);
}
