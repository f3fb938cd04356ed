/*
 * Paints a blurred yellow stroke along the edge of a rounded box, then a narrower line without
 * blur over it.
 */
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Ui.Guides;

/// <summary>A glowing frame round what the player should look at.</summary>
public sealed record RimLook(float Radius) : Look
{
    private const float Breadth = 12;

    /// <summary>
    /// The stroke reaches 6 beyond the box, and a blur of sigma 7 fades out within about 21 more,
    /// so 30 holds the glow.
    /// </summary>
    protected override (float Sides, float Below) Overhang => (30, 30);

    public override void Paint(Painter painter)
    {
        var box = new Box(0, 0, Width, Height, Radius);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
        using var glow = new SKPaint { Color = Palette.YellowText, Style = SKPaintStyle.Stroke, StrokeWidth = Breadth, MaskFilter = blur, IsAntialias = true };
        painter.Canvas.DrawRoundRect(box, Radius, Radius, glow);
        painter.Canvas.Line(box.Inflate(Breadth / 4), Breadth / 2, Palette.YellowText);
    }
}
