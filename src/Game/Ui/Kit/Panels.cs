/*
 * Paints three kinds of field, each filling its own Width and Height from the origin. Both start
 * at 0, so they have to be set, directly or through Fit, before anything is seen. Measure,
 * inherited from Look, adds Overhang to that rectangle, so Overhang has to cover whatever Paint
 * draws outside it.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>A raised field that holds other things.</summary>
public sealed record PanelLook(Shade Face) : Look
{
    public PanelLook() : this(Palette.Panel) { }

    public float Radius { get; init; } = 36;

    public float Outline { get; init; } = 6;

    public bool HasShadow { get; init; } = true;

    /// <summary>
    /// The 56 below is the 42 of the sides plus the 14 by which the shadow is lowered. Without a
    /// shadow only the outline counts: 6 gives 7.
    /// </summary>
    protected override (float Sides, float Below) Overhang => HasShadow ? (42, 56) : (Outline + 1, Outline + 1);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        // Half the height caps the radius, so a panel 50 high gets 25 instead of 36.
        var box = new Box(0, 0, Width, Height, Math.Min(Radius, Height / 2));
        if (HasShadow) canvas.Shadow(box.Lower(14), Palette.Ink.Fade(0.43f), 14);
        canvas.Fill(box.Inflate(Outline), Palette.Ink);
        canvas.Fill(box, Face);
        canvas.Line(box, 4, new(SKColors.White.Fade(0.51f), SKColors.White.Fade(0.07f)), Math.Min(Height, 160));
    }
}

/// <summary>A field sunk into a panel.</summary>
public sealed record WellLook(Shade Ground) : Look
{
    public WellLook() : this(Palette.Well) { }

    public float Radius { get; init; } = 32;

    protected override (float Sides, float Below) Overhang => (1, 1);

    public override void Paint(Painter painter)
    {
        var box = new Box(0, 0, Width, Height, Math.Min(Radius, Height / 2));
        painter.Canvas.Fill(box, Ground);
        painter.Canvas.Line(box, 3, new(SKColors.Black.Fade(0.35f), SKColors.White.Fade(0.2f)));
    }
}

/// <summary>A flat field without an outline, for grounds and shades.</summary>
public sealed record FlatLook(Shade Colour) : Look
{
    public float Radius { get; init; }

    /// <summary>Whether the field is opaque and covers the whole canvas, so that nobody sees its edges.</summary>
    public override bool IsOpaque =>
        Radius == 0 && Width == Stage.CanvasSize.X && Height == Stage.CanvasSize.Y && Colour is { Top.Alpha: 255, Bottom.Alpha: 255 };

    /// <summary>
    /// Follows IsOpaque, so a rounded, translucent or smaller field isn't soft.
    /// </summary>
    public override bool IsSoft => IsOpaque;

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter) => painter.Canvas.Fill(new(0, 0, Width, Height, Radius), Colour);
}
