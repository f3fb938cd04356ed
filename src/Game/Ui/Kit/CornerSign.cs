using Corvane.Engine.Drawing;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>Paints a short word such as "NEW" on a corner of something, as if it were glued on at an angle.</summary>
internal static class CornerSign
{
    private const float Usual = 82, Air = 18, Degrees = 8;

    /// <param name="x">The outer end of the sign. From there, it reaches inwards as far as the word needs.</param>
    /// <param name="side">1 for a right corner, -1 for a left one.</param>
    /// <param name="most">The greatest width.</param>
    public static void Paint(Painter painter, string word, float x, float y, int side, float most)
    {
        var (canvas, style) = (painter.Canvas, Lettering.Loud(27));
        using var text = new TextLayout(painter.Assets.Fonts, word, style);
        var width = Math.Max(Usual, Math.Min(text.Width + Air, most));
        canvas.Save();
        // The inner end of the sign is the higher one. A longer sign hangs lower, so that it doesn't cover what stands above it.
        canvas.Translate(x, y + (width - Usual) * MathF.Sin(Degrees * MathF.PI / 180));
        canvas.RotateDegrees(Degrees * side);
        var box = Box.Centred(-side * width / 2, 0, width, 36, 18);
        canvas.Fill(box, Palette.Orange.Face, 5, Palette.Ink);
        painter.Write(word, box.CentreX, 10, style, TextAlign.Centre, width - Air / 2);
        canvas.Restore();
    }
}
