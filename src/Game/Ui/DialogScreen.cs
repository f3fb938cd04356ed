using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui;

/// <summary>Asks before something is done that can't be taken back.</summary>
public sealed class DialogScreen() : FramedPopup(860, 470)
{
    private readonly Label _question = new("", Lettering.Plain(42)) { Wraps = true };
    private readonly Button _ok = new(new());
    private Action? _onOkClick;

    /// <param name="onOkClick">Only then; the dialog closes in any case.</param>
    /// <param name="isLoss">What the player confirms takes something from him.</param>
    public void Initialize(string title, string question, Action? onOkClick, bool isLoss = false)
    {
        (Title, _question.Text, _onOkClick) = (title, question, onOkClick);
        _ok.Look = new(Text("BUTTON_OK").ToUpperInvariant()) { Tones = isLoss ? Palette.Red : Palette.Green };
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _ok.Clicked += Confirm;
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Question", Rect.At(60, 90, 740, 180)) { _question },
        Parts.Button(Rect.At(50, 300, 320, 124), new(Text("BUTTON_CANCEL").ToUpperInvariant()) { Tones = Palette.Grey }, () => Close()),
        new("Confirm", Rect.At(400, 300, 410, 124)) { _ok },
    ];

    private void Confirm()
    {
        _onOkClick?.Invoke();
        Close();
    }
}
