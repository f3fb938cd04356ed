using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui;

/// <summary>Asks before something is done that can't be taken back.</summary>
public sealed class DialogScreen() : FramedPopup(860, 470)
{
    private readonly Label _question = new("", Lettering.Plain(42)) { Wraps = true };
    private Action? _onOkClick;

    /// <param name="onOkClick">Only then; the dialog closes in any case.</param>
    public void Initialize(string title, string question, Action? onOkClick)
    {
        (Title, _question.Text, _onOkClick) = (title, question, onOkClick);
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        var cancel = new Button(new(Text("BUTTON_CANCEL").ToUpperInvariant()) { Tones = Palette.Grey });
        var ok = new Button(new(Text("BUTTON_OK").ToUpperInvariant()));
        cancel.Clicked += () => Close();
        ok.Clicked += () =>
        {
            _onOkClick?.Invoke();
            Close();
        };
        return
        [
            new("Question", Rect.At(60, 90, 740, 180)) { _question },
            new("Cancel", Rect.At(50, 300, 320, 124)) { cancel },
            new("Ok", Rect.At(400, 300, 410, 124)) { ok },
        ];
    }
}
