/*
 * Lists the languages as a column of buttons inside a scroll view, with the current one in yellow.
 * ListHeight sizes both the list and the popup around it, so the two stay matched however many
 * languages there are.
 */
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Menu;

/// <summary>All languages that have their texts, each by its own name.</summary>
public sealed class LanguagesScreen() : FramedPopup(760, 0)
{
    private const float RowHeight = 118, MostHeight = 1300;

    /// <summary>
    /// Five languages give 5 * 118 + 30 = 620. Eleven would need 1328, so the height stops at 1300
    /// and the list scrolls.
    /// </summary>
    private float ListHeight => Math.Min(MostHeight, Texts.Languages.Count * RowHeight + 30);

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("SETTINGS_LANGUAGE");
        var list = new SceneObject("Languages", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 22, Padding = new(10, 10, 10, 20) } };
        foreach (var language in Texts.Languages)
        {
            var look = new ButtonLook(language.DisplayName) { Tones = language == Texts.Current ? Palette.Yellow : Palette.Blue, Lip = 10, TextSize = 44 };
            // The button is 96 high, and the column's spacing of 22 makes up the rest of
            // RowHeight. Change these together.
            list.Add(Parts.Button(Rect.At(0, 0, 620, RowHeight - 22), look, () => Choose(language)));
        }
        yield return new("List", Rect.At(60, 80, 640, ListHeight)) { new ScrollView(), list };
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // The constructor passes a height of 0, so the real one is set here: 80 above the list and
        // 50 below it.
        Height = ListHeight + 130;
    }

    private void Choose(Language language)
    {
        if (language == Texts.Current) Close();
        else Texts.SetLanguage(language.Id);
    }
}
