using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The title of a popup, on a ribbon whose ends hang behind it.</summary>
public sealed record RibbonLook(string Text, Tones Tones) : Look, IText
{
    private const float Tail = 104, Notch = 30;

    protected override (float Sides, float Below) Overhang => (Tail, 40);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var x = Width / 2 + side * (Width / 2 - 30);
            canvas.Fill(
                [new(x, 26), new(x + side * Tail, 26), new(x + side * (Tail - Notch), 26 + Height / 2), new(x + side * Tail, 26 + Height), new(x, 26 + Height)],
                Tones.Lip, 6, Palette.Ink);
        }
        var body = new Box(0, 0, Width, Height, 22);
        canvas.Shadow(body.Lower(10), Palette.Ink.Fade(0.43f), 9);
        canvas.Fill(body.Inflate(6), Palette.Ink);
        canvas.Fill(body, Tones.Face);
        canvas.Fill(new Box(10, 7, Width - 20, Height * 0.34f, 14), SKColors.White.Fade(0.27f));
        var size = Height * 0.66f;
        painter.Write(Text, Width / 2, Height / 2 + 0.36f * size, Lettering.Loud(size), TextAlign.Centre, Width - 70);
    }
}
