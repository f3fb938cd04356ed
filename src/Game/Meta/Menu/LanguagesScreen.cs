using Corvane.App.Languages;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Menu;

/// <summary>All languages that have their texts, each by its own name.</summary>
public sealed class LanguagesScreen() : FramedPopup(760, 0)
{
    private readonly Dictionary<Language, Button> _rows = [];

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        const float row = 118, most = 1300;
        Title = Text("SETTINGS_LANGUAGE");
        var list = new SceneObject("Languages", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 22, Padding = new(10, 10, 10, 20) } };
        foreach (var language in Texts.Languages)
        {
            var button = _rows[language] = new(new(language.DisplayName));
            button.Clicked += () => Choose(language);
            list.Add(new SceneObject(language.DisplayName, Rect.At(0, 0, 620, row - 22)) { button });
        }
        var height = Math.Min(most, _rows.Count * row + 30);
        Height = height + 130;
        Mark();
        yield return new("List", Rect.At(60, 80, 640, height)) { new ScrollView(), list };
    }

    private void Choose(Language language)
    {
        if (language != Texts.Current) Texts.SetLanguage(language.Id);
        Mark();
    }

    private void Mark()
    {
        foreach (var (language, button) in _rows)
            button.Look = new(language.DisplayName) { Tones = language == Texts.Current ? Palette.Yellow : Palette.Blue, Lip = 10, TextSize = 44 };
    }
}
