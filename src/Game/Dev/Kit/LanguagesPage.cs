/*
 * Builds a still page: a grid with a button for each language above, and two panels with fitted
 * texts below. The buttons do nothing when tapped; they are there to show the names at button
 * size.
 */
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Kit;

/// <summary>The page of the widget kit with the name of every language in its own script, and texts that have to fit into fields.</summary>
internal static class LanguagesPage
{
    /// <summary>
    /// Read once, when the class is first used, so later changes to the list of languages don't
    /// show.
    /// </summary>
    private static readonly string[] Names = [.. Language.All.Select(static language => language.DisplayName)];

    public static SceneObject Create()
    {
        var page = new SceneObject("Text", Rect.Fill())
        {
            Notes.Heading("THE 18 LANGUAGES", 20),
            Notes.Heading("TEXT THAT FINDS ROOM", 1010),
            Parts.Show(Rect.At(34, 1070, 490, 300), new PanelLook(Palette.LightPanel),
                Parts.Sentence(
                    Rect.At(30, 20, 430, 260),
                    "A long sentence breaks into lines and gets smaller until all of it stands in its field, word for word.",
                    Lettering.Plain(44))),
            Parts.Show(Rect.At(556, 1070, 490, 300), new PanelLook(Palette.Paper),
                Parts.Text(Rect.At(30, 20, 430, 60), "Left", Lettering.Plain(38, Palette.PaperText), TextAlign.Left),
                Parts.Text(Rect.At(30, 20, 430, 60), "right", Lettering.Plain(38, Palette.PaperText), TextAlign.Right),
                Parts.Text(Rect.At(30, 90, 430, 90), "VICTORY", Lettering.Loud(118, Palette.Gold)),
                Parts.Text(Rect.At(30, 200, 430, 70), "An unbreakably-long-title", Lettering.Loud(60))),
        };
        // Three to a row: the 18th name (i = 17) is at x = 724, y = 840 and ends at 940, above the
        // heading at 1010. A 19th would start at 990 and cover that heading.
        for (var i = 0; i < Names.Length; i++)
            page.Add(Parts.Button(
                Rect.At(34 + i % 3 * 345, 90 + i / 3 * 150, 322, 100), new(Names[i]) { Tones = Palette.Blue, TextSize = 44 }, static () => { }));
        return page;
    }
}
