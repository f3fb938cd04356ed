using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;

namespace Corvane.Dev.Kit;

/// <summary>Creates the texts beside the things on the pages of the widget kit.</summary>
internal static class Notes
{
    public static SceneObject Heading(string text, float y) => new(text, Rect.At(30, y, 1020, 46))
    {
        new Label(text, Lettering.Loud(34, Palette.YellowText)) { Align = TextAlign.Left },
    };

    public static SceneObject Note(string text, float x, float y, float width = 148) => new(text, Rect.At(x - width / 2, y, width, 30))
    {
        new Label(text, Lettering.Plain(24, Palette.SoftText)),
    };
}
