using Corvane.App.Languages;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.App.Start;

/// <summary>Tells a new player once what happens to his data: nothing.</summary>
public sealed class PrivacyNoticeScreen() : FramedPopup(860, 540)
{
    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Texts.GetLocalization("PRIVACY_TITLE", LocalizationManager.Start);
        var notice = Texts.GetLocalization("PRIVACY_TEXT", LocalizationManager.Start);
        var accept = new Button(new(Text("BUTTON_OK")));
        accept.Clicked += () => Close();
        return
        [
            new("Notice", Rect.At(60, 90, 740, 250)) { new Label(notice, Lettering.Plain(42)) { Wraps = true } },
            new("Accept", Rect.At(225, 370, 410, 124)) { accept },
        ];
    }
}
