using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The sign of a co-op surprise, around the origin: green if the surprise helps, red if it harms.</summary>
/// <param name="Picture">The name of the surprise's picture. If null, a question mark is shown, since the players don't know the surprise
/// yet.</param>
public sealed record SurpriseLook(string? Picture, bool IsGood, float Radius) : Artwork
{
    public override SKRect Measure(Assets assets) => Box.Circle(0, 0, Radius + 8);

    public override void Paint(Painter painter)
    {
        var (canvas, tones) = (painter.Canvas, IsGood ? Palette.Green : Palette.Red);
        canvas.Fill(Box.Circle(0, 0, Radius + 6), Palette.Ink);
        canvas.Fill(Box.Circle(0, 0, Radius), tones.Face);
        canvas.Fill(Box.Circle(0, 0, Radius * 0.84f), Picture is null ? Palette.DarkPanel : new(tones.Full.Fade(0.65f), tones.Light.Fade(0.75f)));
        canvas.Oval(-Radius * 0.2f, -Radius * 0.62f, Radius * 0.4f, Radius * 0.16f, SKColors.White.Fade(0.4f));
        if (Picture is null) painter.Write("?", 0, Radius * 0.42f, Lettering.Loud(Radius * 1.15f));
        else painter.Picture(Picture, 0, 0, Radius * 1.3f);
    }
}
