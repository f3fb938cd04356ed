using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>A small picture on a field of its own colour, at the head of a line.</summary>
public sealed record EmblemLook(string Picture, Tones Tones) : Look
{
    /// <summary>Whether the colours are pale, for something that is over.</summary>
    public bool IsPale { get; init; }

    public override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, Height * 0.24f));
        canvas.Fill(box.Inflate(5), IsPale ? Palette.Rgb(0x8E9CC4) : Palette.Ink);
        canvas.Fill(box, IsPale ? new(Palette.Rgb(0xC9D4F0), Palette.Rgb(0xA2B1DA)) : Tones.Face);
        canvas.Save();
        canvas.Clip(box);
        canvas.Rays(box.CentreX, box.CentreY, Height * 0.8f, 12, SKColors.White.Fade(0.32f));
        canvas.Restore();
        canvas.Line(box, 4, new(SKColors.White.Fade(0.7f), SKColors.White.Fade(0.05f)), Height * 0.5f);
        painter.Picture(Picture, box.CentreX, box.CentreY, Height * 0.82f, IsPale ? 0.75f : 1);
    }
}
