using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>Hazard stripes, the game's signature. Show them at most twice on a screen.</summary>
public sealed record StripesLook(float Radius = 0) : Look
{
    private static readonly SKColor Yellow = Palette.Rgb(0xFFC928);
    private static readonly SKColor Dark = Palette.Rgb(0x2A2A4A);

    /// <summary>Whether there are dark lines above and below the stripes, for bands that cross the whole screen.</summary>
    public bool HasEdges { get; init; }

    protected override (float Sides, float Below) Overhang => HasEdges ? (5, 5) : (0, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        if (HasEdges) canvas.Fill(new Box(0, -5, Width, Height + 10), Palette.Ink);
        Draw(canvas, new(0, 0, Width, Height, Radius));
    }

    internal static void Draw(SKCanvas canvas, Box box)
    {
        canvas.Save();
        canvas.Clip(box);
        canvas.Fill(box, Yellow);
        var bar = Math.Min(box.Height * 1.5f, Math.Max(box.Height, 26));
        for (var x = box.X - box.Height; x < box.Right; x += 2 * bar)
            canvas.Fill([new(x, box.Bottom), new(x + bar, box.Bottom), new(x + bar + box.Height, box.Y), new(x + box.Height, box.Y)], Dark);
        canvas.Fill(box with { Height = box.Height * 0.35f, Radius = 0 }, SKColors.White.Fade(0.24f));
        canvas.Restore();
    }
}
