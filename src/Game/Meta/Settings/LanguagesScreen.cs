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

    private float ListHeight => Math.Min(MostHeight, (Texts.Languages.Count + 1) * RowHeight + 30);

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("SETTINGS_LANGUAGE");
        var list = new SceneObject("Languages", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 36, Padding = new(10, 10, 10, 20) } };
        foreach (var (id, name) in Texts.Languages
            .Select(static language => (language.Id, language.DisplayName))
            .Prepend((ELanguage.None, Text("LANGUAGE_DEFAULT"))))
        {
            var look = new ButtonLook(name) { Tones = id == Texts.Chosen ? Palette.Yellow : Palette.Blue, Lip = 10, TextSize = 44 };
            list.Add(Parts.Button(Rect.At(0, 0, 620, RowHeight - 36), look, () => Choose(id)));
        }
        yield return new("List", Rect.At(60, 96, 640, ListHeight)) { new ScrollView(), list };
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Height = ListHeight + 146;
    }

    private void Choose(ELanguage language)
    {
        if (language == Texts.Chosen) Close();
        else Texts.SetLanguage(language);
    }
}
