using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Crit;

/// <summary>Creates the word "CRIT" between the crit's picture and its value. In languages with a long word, it is left out.</summary>
internal static class CritWord
{
    private const float LeastShare = 0.75f;

    /// <summary>The word in its place, or nothing if it would not fit there.</summary>
    public static SceneObject[] Compose(Fonts fonts, Rect place, LocalizationManager texts)
    {
        var (word, style) = (texts.GetLocalization("CRIT", "Ui").ToUpper(texts), Lettering.Loud(35));
        using var layout = new TextLayout(fonts, word, style);
        return layout.Width * LeastShare > place.Width ? [] : [Parts.Text(place, word, style, TextAlign.Left)];
    }
}
