/*
 * Paints the place, counted from 1, around the centre of the look, over a gold, silver or bronze
 * coloured crown if it is among the first three. Paint picks the colours, the text and its size
 * from the place, and leaves the crown to PaintCrown.
 */
using System.Globalization;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Activities.Looks;

/// <summary>Draws the number of a place. For the first three, it stands on a crown.</summary>
/// <param name="Place">Counted from 0. Null if nobody has a point yet.</param>
public sealed record PlaceBadgeLook(int? Place) : Look
{
    private static readonly Shade[] Metals =
    [
        new(Palette.Rgb(0xFFF08A), Palette.Rgb(0xF7A20C)), new(Palette.Rgb(0xF4F8FF), Palette.Rgb(0x9FB0CC)), new(Palette.Rgb(0xFFC896), Palette.Rgb(0xC8702E)),
    ];

    public override void Paint(Painter painter)
    {
        painter.Canvas.Translate(Width / 2, Height / 2);
        // Null doesn't match the pattern, so it gets no crown and a question mark. Place 2 takes
        // the last metal and shows 3.
        if (Place is < 3 and { } place) PaintCrown(painter.Canvas, Metals[place]);
        var text = Place is { } known ? (known + 1).ToString(CultureInfo.InvariantCulture) : "?";
        var size = Place is < 3 ? 46 : 54;
        painter.Write(text, 0, (Place is < 3 ? 6 : 0) + 0.36f * size, Lettering.Loud(size, Place is < 3 ? SKColors.White : Palette.SoftText), TextAlign.Centre);
    }

    private static void PaintCrown(SKCanvas canvas, Shade metal)
    {
        // The points are relative to the centre to which Paint has moved the origin.
        SKPoint[] crown = [new(-44, 30), new(-50, -22), new(-24, -4), new(0, -40), new(24, -4), new(50, -22), new(44, 30)];
        canvas.Save();
        canvas.Translate(0, 5);
        // A dark copy, 5 units lower, serves as the crown's shadow.
        canvas.Fill(crown, Palette.Ink, 7, Palette.Ink);
        canvas.Restore();
        canvas.Fill(crown, metal, 6, Palette.Ink);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-50, -24), (0, -42), (50, -24)])
        {
            canvas.Fill(Box.Circle(x, y, 12), Palette.Ink);
            canvas.Fill(Box.Circle(x, y, 7.5f), metal);
        }
        canvas.Fill(new Box(-40, 14, 80, 7, 3), SKColors.White.Fade(0.45f));
    }
}
