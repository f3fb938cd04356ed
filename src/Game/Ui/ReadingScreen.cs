using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>A popup with a long text to scroll through. Each line of the text is a paragraph, and a line that begins with # is a heading.</summary>
public sealed class ReadingScreen() : FramedPopup(940, 1320)
{
    private const float TextWidth = 780;

    private readonly SceneObject _text = new("Text", Rect.Top(0)) { new Column { Spacing = 22, FitsContent = true, Padding = new(0, 10, 0, 30), Align = 0 } };

    /// <param name="name">The name of a text in the group Legal, without <c>_TITLE</c> and <c>_TEXT</c>.</param>
    public void Initialize(string name)
    {
        Title = Texts.GetLocalization($"Legal/{name}_TITLE");
        foreach (var line in Texts.GetLocalization($"Legal/{name}_TEXT").Split('\n', StringSplitOptions.RemoveEmptyEntries)) _text.Add(Paragraph(line));
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Page", Rect.At(70, 80, 800, 1040)) { new ScrollView(), _text },
        new("OK", Rect.At(265, 1150, 410, 124)) { new Button(new(Text("BUTTON_OK").ToUpper(Texts)), () => Close()) },
    ];

    protected override void OnAwake()
    {
        base.OnAwake();
        Object.Find("Page")!.Clips = true;
    }

    private SceneObject Paragraph(string line)
    {
        var isHeading = line.StartsWith('#');
        var (words, style) = (line.TrimStart('#', ' '), isHeading ? Lettering.Value(44) : Lettering.Plain(38));
        using var layout = new TextLayout(Stage.Assets.Fonts, words, style, TextWidth, wraps: true);
        return new("Paragraph", Rect.At(0, 0, TextWidth, layout.Height + 6)) { new Label(words, style) { Wraps = true, Align = TextAlign.Left } };
    }
}
