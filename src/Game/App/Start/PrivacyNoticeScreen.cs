using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.App.Start;

/// <summary>
/// A popup at the first start that tells the player what happens to his data. He can open the full texts, and has to agree to go on.
/// </summary>
public sealed class PrivacyNoticeScreen() : FramedPopup(860, 690)
{
    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Texts.GetLocalization("PRIVACY_TITLE", LocalizationManager.Start);
        OnTapClickedWithFinishedAnimation += static () => { };
        return
        [
            Parts.Sentence(Rect.At(60, 90, 740, 250), Texts.GetLocalization("PRIVACY_TEXT", LocalizationManager.Start), Lettering.Plain(42)),
            new("Read terms", Rect.At(50, 370, 370, 96))
            {
                new Button(new(Text("SETTINGS_TERMS").ToUpper(Texts)) { Tones = Palette.Blue, Lip = 10, TextSize = 36 }, () => Read("TERMS")),
            },
            new("Read privacy", Rect.At(440, 370, 370, 96))
            {
                new Button(new(Text("SETTINGS_PRIVACY").ToUpper(Texts)) { Tones = Palette.Blue, Lip = 10, TextSize = 36 }, () => Read("PRIVACY")),
            },
            new("OK", Rect.At(180, 514, 500, 124)) { new Button(new(Text("PRIVACY_ACCEPT").ToUpper(Texts)), () => Close()) },
        ];
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Object.Find("Close")!.Active = false;
    }

    private void Read(string what) => OpenAbove<ReadingScreen>(page => page.Initialize(what));
}
