/*
 * Checks dialogs and notices as the player meets them: what a button does, where the title stands
 * and whether touches get through. Each test has its own Player, opens a screen on the main layer
 * and waits for it to come before tapping. The waits matter, since screens take time to open and
 * close.
 */
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Xunit;

namespace Corvane.Tests.Ui;

public sealed class DialogTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// The returned result is Close for each button, so only the callback tells a caller that the
    /// player confirmed.
    /// </summary>
    [Theory]
    [InlineData("OK", true)]
    [InlineData("CANCEL", false)]
    [InlineData("Close", false)]
    public void A_dialog_does_only_what_was_confirmed(string button, bool expected)
    {
        var done = 0;
        var result = _player.Get<Screens>().ShowScreenOnMainLayer<DialogScreen>(
            dialog => dialog.Initialize("Give up", "This battle will count as a defeat.", () => done++));
        _player.Wait(1.5f);
        Assert.True(_player.Sees("GIVE UP"));

        _player.Tap(button);
        _player.Wait(0.6f);

        Assert.Equal((expected ? 1 : 0, ClosingResult.Close), (done, result.Result));
    }

    [Fact]
    public void A_long_title_stays_in_the_middle()
    {
        var screens = _player.Get<Screens>();
        screens.ShowScreenOnMainLayer<NoticeScreen>(static notice => notice.Initialize("A title of many long words", ""));
        _player.Wait(1);

        var title = screens.Find<NoticeScreen>("Title")!;
        // Fits the look to the title's own size and measures what would be drawn, since the ribbon
        // can differ in size from its object.
        var ribbon = title.GetInChildren<Visual>().Single().Look.Fit(title.Rect!.Width, title.Rect.Height).Measure(_player.Loop.Stage.Assets);

        Assert.Equal(title.Rect.Width / 2, ribbon.MidX, 0.1f);
    }

    [Fact]
    public void No_touch_is_lost_while_a_dialog_comes_or_goes()
    {
        var touched = 0;
        var button = new PointerArea();
        button.Clicked += () => touched++;
        _player.Loop.Stage.Root.Add(new SceneObject("Buy", Rect.At(400, 1500, 200, 100)) { button });
        _player.Get<Screens>().ShowScreenOnMainLayer<DialogScreen>(static dialog => dialog.Initialize("Give up", "This battle will count as a defeat.", null));
        _player.Wait(0.4f);

        _player.Tap("Close");
        // Shorter than the 0.6 seconds that the test above grants a dialog to close, so the tap
        // comes while this one is still going.
        _player.Wait(0.2f);
        _player.Tap("Buy");

        Assert.Equal(1, touched);
    }
}
