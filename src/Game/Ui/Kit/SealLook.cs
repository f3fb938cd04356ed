/*
 * Paints a star-shaped seal from back to front: shadow, jagged edge, two discs of which the
 * smaller leaves a thin ring of the larger, and the picture.
 */
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>A jagged golden seal with a picture, for something that has just become better.</summary>
public sealed record SealLook(string Picture) : Look
{
    private const int Points = 20;

    public override void Paint(Painter painter)
    {
        var (canvas, radius) = (painter.Canvas, Width / 2);
        var corners = new SKPoint[2 * Points];
        for (var i = 0; i < corners.Length; i++)
        {
            // Each step turns by 180 / 20 = 9 degrees, clockwise from the top. Even corners are
            // tips and odd ones notches: i = 0 gives (radius, 0), i = 10 gives (2 * radius,
            // radius).
            var (sine, cosine) = MathF.SinCos(i * MathF.PI / Points);
            var reach = i % 2 == 0 ? radius : radius * 0.86f;
            corners[i] = new(radius + sine * reach, radius - cosine * reach);
        }
        canvas.Shadow(new Box(0, 10, Width, Height, radius), Palette.Ink.Fade(0.4f), 9);
        canvas.Fill(corners, Palette.Yellow.Face, 6, Palette.Ink);
        canvas.Oval(radius, radius, radius * 0.68f, radius * 0.68f, Palette.Yellow.Shine);
        canvas.Oval(radius, radius, radius * 0.62f, radius * 0.62f, Palette.Orange.Face);
        painter.Picture(Picture, radius, radius, Width * 0.52f);
    }
}
