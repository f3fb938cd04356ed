using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>A popup with a message and an OK button.</summary>
public sealed class NoticeScreen() : FramedPopup(860, 540)
{
    private const float PictureSize = 240;

    private readonly Label _notice = new("", Lettering.Plain(42)) { Wraps = true };
    private readonly SceneObject _words = new("Notice", Rect.At(60, 90, 740, 250)), _ok = new("OK", Rect.At(225, 370, 410, 124));
    private readonly Picture _picture = new("") { Floats = true };
    private readonly SceneObject _pictured = new("Picture", Rect.At((860 - PictureSize) / 2, 84, PictureSize, PictureSize));

    /// <param name="picture">The name of a picture to show above the message, or null.</param>
    public void Initialize(string title, string notice, string? picture = null)
    {
        (Title, _notice.Text, _pictured.Active) = (title, notice, picture is not null);
        if (picture is null) return;
        _picture.Name = picture;
        Height = 540 + PictureSize;
        _words.Rect!.Put(new(60, 90 + PictureSize), new(740, 250));
        _ok.Rect!.Put(new(225, 370 + PictureSize), new(410, 124));
    }

    /// <param name="notice">Returns the message. If it changes while the popup is open, the new one is shown.</param>
    public void Initialize(string title, Func<string> notice, string? picture = null)
    {
        Initialize(title, "", picture);
        KeepTrue(() => _notice.Text = notice(), notice);
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _words.Add(_notice);
        _ok.Add(new Button(new(Text("BUTTON_OK").ToUpper(Texts)), () => Close()));
        _pictured.Add(_picture);
        return [_pictured, _words, _ok];
    }
}
