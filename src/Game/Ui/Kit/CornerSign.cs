using Corvane.Engine.Drawing;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>A short word such as "NEW", glued on a corner at an angle.</summary>
internal static class CornerSign
{
    private const float Usual = 82, Air = 18, Degrees = 8;

    /// <param name="x">Its outer end, from which it grows as long as its word.</param>
    /// <param name="side">1 at the right of a thing, -1 at its left.</param>
    /// <param name="most">The greatest width.</param>
    public static void Paint(Painter painter, string word, float x, float y, int side, float most)
    {
        var (canvas, style) = (painter.Canvas, Lettering.Loud(27));
        using var text = new TextLayout(painter.Assets.Fonts, word, style);
        var width = Math.Max(Usual, Math.Min(text.Width + Air, most));
        canvas.Save();
        // Its inner end is the higher one: a longer word hangs lower, or it would cover what stands above.
        canvas.Translate(x, y + (width - Usual) * MathF.Sin(Degrees * MathF.PI / 180));
        canvas.RotateDegrees(Degrees * side);
        var box = Box.Centred(-side * width / 2, 0, width, 36, 18);
        canvas.Fill(box, Palette.Orange.Face, 5, Palette.Ink);
        painter.Write(word, box.CentreX, 10, style, TextAlign.Centre, width - Air / 2);
        canvas.Restore();
    }
}
