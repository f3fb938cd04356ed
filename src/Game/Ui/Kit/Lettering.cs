using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>
/// The three ways the game writes. Give a size of 24 or more: less cannot be read. Thick letters and their outlines fill the
/// spaces of their font, so their words stand further apart.
/// </summary>
public static class Lettering
{
    /// <summary>Titles, numbers and buttons: thick letters with an outline. They stand on any ground.</summary>
    public static TextStyle Loud(float size, Shade? colour = null, SKColor? outline = null) =>
        new("Rubik-Black", size, colour ?? SKColors.White, Math.Max(5, size * 0.19f), outline ?? Palette.Ink) { WordGap = 0.12f };

    /// <summary>Values on light panels.</summary>
    public static TextStyle Value(float size, SKColor? colour = null) => new("Rubik-Black", size, colour ?? Palette.DarkText) { WordGap = 0.06f };

    /// <summary>Sentences and labels.</summary>
    public static TextStyle Plain(float size, SKColor? colour = null) => new("Nunito-Black", size, colour ?? Palette.DarkText);
}
