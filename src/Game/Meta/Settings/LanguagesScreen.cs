/*
 * Lists the default entry and the game's languages as buttons in a scroll view, with the current
 * choice in yellow. ComposeContent builds the rows and keeps the chosen one in _chosen.
 * OnAppearing then scrolls to that row, so it relies on the content being there already.
 */
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Settings;

/// <summary>A popup to choose the language: the system's, or one of those that the game has texts for.</summary>
public sealed class LanguagesScreen() : FramedPopup(760, 0)
{
    private const float RowHeight = 132, MostHeight = 1300;

    private readonly ScrollView _scroll = new();
    private SceneObject? _chosen;

    /// <summary>
    /// The extra entry is the default language. Five languages need 6 * 132 + 30 = 822; from nine
    /// on, the result would be 1350 or more, so it stays at 1300 and the list scrolls.
    /// </summary>
    private float ListHeight => Math.Min(MostHeight, (Texts.Languages.Count + 1) * RowHeight + 30);

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("SETTINGS_LANGUAGE");
        var list = new SceneObject("Languages", Rect.Top((Texts.Languages.Count + 1) * RowHeight));
        foreach (var (i, (id, name)) in Texts.Languages
            .Select(static language => (language.Id, language.DisplayName))
            .Prepend((ELanguage.None, Text("LANGUAGE_DEFAULT")))
            .Index())
        {
            var look = new ButtonLook(name) { Tones = id == Texts.Chosen ? Palette.Yellow : Palette.Blue, Lip = 10, TextSize = 44 };
            var row = Parts.Button(Rect.At(10, 10 + i * RowHeight, 620, RowHeight - 36), look, () =>
            {
                if (id != Texts.Chosen) Texts.SetLanguage(id);
            });
            if (id == Texts.Chosen) _chosen = row;
            list.Add(row);
        }
        yield return new("List", Rect.At(60, 96, 640, ListHeight)) { _scroll, list };
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Leaves 96 above the list, where it is placed, and 50 below.
        Height = ListHeight + 146;
    }

    protected override void OnAppearing()
    {
        base.OnAppearing();
        if (_chosen is not null) _scroll.Reveal(_chosen, seconds: 0);
    }
}
