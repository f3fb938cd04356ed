using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Crit;

/// <summary>"CRIT" between its star and its value. Where the language has a long word for it, the star says it alone.</summary>
internal static class CritWord
{
    private const float LeastShare = 0.75f;

    public static SceneObject[] Compose(Fonts fonts, Rect place, LocalizationManager texts)
    {
        var (word, style) = (texts.GetLocalization("CRIT", "Ui").ToUpper(texts), Lettering.Loud(35));
        using var layout = new TextLayout(fonts, word, style);
        return layout.Width * LeastShare > place.Width ? [] : [Parts.Text(place, word, style, TextAlign.Left)];
    }
}
