using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui;

/// <summary>Tells something that the player can only take note of.</summary>
public sealed class NoticeScreen() : FramedPopup(860, 540)
{
    private readonly Label _notice = new("", Lettering.Plain(42)) { Wraps = true };

    public void Initialize(string title, string notice) => (Title, _notice.Text) = (title, notice);

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Notice", Rect.At(60, 90, 740, 250)) { _notice },
        Parts.Button(Rect.At(225, 370, 410, 124), new(Text("BUTTON_OK")), () => Close()),
    ];
}
