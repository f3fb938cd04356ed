using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui;

/// <summary>The game waits for its connection. Nothing closes this but the connection, or what a derived popup offers.</summary>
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
