using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui;

/// <summary>A popup that tells that the connection is lost. The player can't close it, unless a derived popup has a button for that.</summary>
public abstract class NotInternetScreen(float height) : FramedPopup(860, height)
{
    protected Label Notice { get; } = new("", Lettering.Plain(42)) { Wraps = true };

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Notice.Text) = (Text("NO_CONNECTION"), Text("NO_CONNECTION_TEXT"));
        OnTapClickedWithFinishedAnimation += static () => { };
        return [new("Notice", Rect.At(60, 90, 740, 170)) { Notice }];
    }

    protected override void OnAppearing()
    {
        base.OnAppearing();
        CloseButton!.Object.Active = false;
    }
}
