using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The three text styles of the game. Sizes below 24 are too small to be read.</summary>
public static class Lettering
{
    /// <summary>Thick letters with an outline, for titles, numbers and buttons. They can be read on any background.</summary>
    public static TextStyle Loud(float size, Shade? colour = null, SKColor? outline = null) =>
        // Thick letters and their outlines fill the spaces between words, so these are widened.
        new("Rubik-Black", size, colour ?? SKColors.White, Math.Max(5, size * 0.19f), outline ?? Palette.Ink) { WordGap = 0.12f };

    /// <summary>Thick letters without an outline, for values on light panels.</summary>
    public static TextStyle Value(float size, SKColor? colour = null) => new("Rubik-Black", size, colour ?? Palette.DarkText) { WordGap = 0.06f };

    /// <summary>Letters for sentences and labels.</summary>
    public static TextStyle Plain(float size, SKColor? colour = null) => new("Nunito-Black", size, colour ?? Palette.DarkText);
}
