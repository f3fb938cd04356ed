using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The field on which a popup presents a card, in the colours of its rarity.</summary>
public sealed record StageLook(Tones Tones) : Look
{
    /// <summary>Where the presented figure stands, as a share of the width from 0 to 1.</summary>
    public float Middle { get; init; } = 0.5f;

    public override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, 42));
        canvas.Fill(box.Inflate(3), Palette.Ink);
        var inside = box.Inflate(-3);
        canvas.Fill(inside, Tones.Face);
        canvas.Save();
        canvas.Clip(inside);
        canvas.Glow(Width * Middle, Height / 2, Height * 0.58f, SKColors.White.Fade(0.78f), SKColors.White.WithAlpha(0));
        canvas.Oval(Width * Middle, Height * 0.84f, 190, 30, Tones.Lip.Fade(0.45f));
        canvas.Restore();
    }
}
