/*
 * Paints a title on a ribbon that can widen for a long text. Measure and Paint both take the front
 * from Body, so the measured bounds follow the painted shape however far it has grown.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The title of a popup, on a ribbon whose ends hang behind it.</summary>
public sealed record RibbonLook(string Text, Tones Tones) : Look, IText
{
    private const float Tail = 104, Notch = 30, Air = 24;

    /// <summary>How far the ribbon may grow to each side if the title is too long for it.</summary>
    public (float Left, float Right) Room { get; init; } = (100, 100);

    private TextStyle Style => Lettering.Loud(Height * 0.66f);

    public override SKRect Measure(Assets assets)
    {
        var body = Body(assets);
        return new(body.X - Tail, -Tail, body.Right + Tail, Height + 40);
    }

    public override void Paint(Painter painter)
    {
        var (canvas, body) = (painter.Canvas, Body(painter.Assets));
        // The ends are painted before the front, which then covers the 30 units by which each
        // reaches under it. That leaves 104 - 30 = 74 units in sight at each side, within the
        // margin of 104 that Measure adds.
        foreach (var (x, side) in (ReadOnlySpan<(float, int)>)[(body.X + 30, -1), (body.Right - 30, 1)])
        {
            canvas.Fill(
                [new(x, 26), new(x + side * Tail, 26), new(x + side * (Tail - Notch), 26 + Height / 2), new(x + side * Tail, 26 + Height), new(x, 26 + Height)],
                Tones.Lip, 6, Palette.Ink);
        }
        canvas.Shadow(body.Lower(10), Palette.Ink.Fade(0.43f), 9);
        canvas.Fill(body, Tones.Face, 6, Palette.Ink);
        canvas.Fill(new Box(body.X + 10, 7, body.Width - 20, Height * 0.34f, 14), SKColors.White.Fade(0.27f));
        painter.Write(Text, body.CentreX, Height / 2 + 0.36f * Style.Size, Style, TextAlign.Centre, body.Width - 2 * Air);
    }

    private Box Body(Assets assets) => new Box(0, 0, Width, Height, 22).GrowWith(assets.Fonts, Text, Style, 2 * Air, Room);
}
