using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>Draws scraps of paper that tumble down over its object, to celebrate a victory.</summary>
public sealed class Confetti : Behaviour, IDraw
{
    private const int Count = 70;

    private static readonly ScrapLook[] Scraps =
        [.. new uint[] { 0xFF5A7A, 0xFFD23A, 0x6FE04A, 0x4FB8FF, 0xC57BFF, 0xFFFFFF }.Select(static colour => new ScrapLook(Palette.Rgb(colour)))];

    public void Draw(Painter painter)
    {
        var (canvas, time) = (painter.Canvas, Stage.Clock.RealTime);
        // Where a scrap is follows from its number and the time, so that nothing has to be stored.
        for (var i = 0; i < Count; i++)
        {
            // Multiples of the golden ratio never fall into rows.
            var (column, start, size) = (Share(i * 0.618034), Share(i * 0.754878), 0.5f + Share(i * 0.569840));
            var fall = Share(start + time * (0.08 + 0.05 * size));
            var turn = time * (1 + size) + i;
            canvas.Save();
            canvas.Translate(column * Rect.Width + 26 * turn.Swing(1), fall * (Rect.Height + 60) - 30);
            canvas.RotateDegrees(turn.Lap(9) * 360);
            // Seen from its edge, a scrap is a line.
            canvas.Scale(size, size * Math.Max(0.15f, MathF.Abs(turn.Swing(1.7, Math.PI / 2))));
            painter.Draw(Scraps[i % Scraps.Length]);
            canvas.Restore();
        }
    }

    private static float Share(double value) => (float)(value - Math.Floor(value));

    private sealed record ScrapLook(SKColor Colour) : Artwork
    {
        public override SKRect Measure(Assets assets) => new(-13, -7, 13, 7);

        public override void Paint(Painter painter) => painter.Canvas.Fill(Box.Centred(0, 0, 24, 12, 4), Colour);
    }
}
