/*
 * Checks the small widgets that guide the player: countdown, dark mask, speaker, carousel and
 * note. Each test puts its widget on the stage of a running game, lets some time pass and then
 * compares its state with what the player sees or can tap. Widgets that need services come from
 * the game's factories, the others are made directly. Objects added later lie above earlier ones,
 * on which the test of the mask relies.
 */
using System.Numerics;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui.Guides;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using Xunit;

namespace Corvane.Tests.Ui;

public sealed class GuideWidgetsTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// Smaller units are cut off, not rounded: 1 day, 3 hours and 20 minutes give "01d 03h". A time
    /// already past shows as zero.
    /// </summary>
    [Theory]
    [InlineData("1.03:20:00", "01d 03h")]
    [InlineData("02:00:00", "02h 00m")]
    [InlineData("00:59:05", "59m 05s")]
    [InlineData("-00:10:00", "00m 00s")]
    public void Time_is_told_in_its_two_largest_units(string time, string expected) =>
        Assert.Equal(expected, _player.Get<LocalizationManager>().SetTimeParameter(TimeSpan.Parse(time, null)));

    [Fact]
    public void A_countdown_tells_once_that_its_time_has_come_and_goes_on_to_the_next()
    {
        var (countdown, times, clock) = (_player.Get<Func<Countdown>>()(), 0, _player.Get<DateTimeService>());
        var next = clock.Now.AddMinutes(2);
        countdown.Expired += () => times++;
        // Until is a function over a local variable, so a new value of next reaches the countdown
        // without another call.
        countdown.Until = () => next;
        Show(countdown);
        Assert.Equal(0, times);

        // Moves the clock 3 minutes on, past the 2 that were left.
        clock.ChangeDateTimeDiff(TimeSpan.FromMinutes(3));
        _player.Wait(0.1f);
        Assert.Equal((1, true), (times, _player.Sees("00m 00s")));

        next = clock.Now.AddHours(2);
        _player.Wait(0.1f);
        Assert.Equal((1, true), (times, _player.Sees("02h 00m")));
    }

    [Fact]
    public void The_dark_lets_touches_through_at_its_holes_only()
    {
        var (below, mask, clicks) = (new PointerArea(), new InverseShadowMaskUI(), 0);
        below.Clicked += () => clicks++;
        Show(below);
        Show(mask);
        // The hole reaches from 100 to 400 across and from 200 to 300 down. The tap at height 250
        // falls into it, the one at 350 into the dark.
        mask.Show(1, new Box(100, 200, 300, 100));
        _player.Wait(0.02f);

        _player.Tap(250, 250);
        _player.Tap(250, 350);
        Assert.Equal(1, clicks);

        // A closed mask blocks its hole too. Only Hide lets touches through everywhere.
        mask.IsOpen = false;
        _player.Tap(250, 250);
        Assert.Equal(1, clicks);

        mask.Hide();
        _player.Tap(250, 350);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_speech_is_complete_after_two_seconds_or_when_it_is_cut_short()
    {
        var speaker = _player.Get<Func<TutorialSpeakerUI>>()();
        Show(speaker);

        // Even a short text takes the full two seconds, and the request to tap appears only when
        // it is complete.
        speaker.Show("Short.", default, asksToGoOn: true);
        _player.Wait(1.9f);
        Assert.Equal((false, false), (speaker.IsComplete, _player.Sees("Tap to continue")));
        _player.Wait(0.2f);
        Assert.Equal((true, true), (speaker.IsComplete, _player.Sees("Tap to continue")));

        speaker.Show("Much longer than the one before, and cut short.", default);
        _player.Wait(0.2f);
        speaker.SkipTyping();
        Assert.True(speaker.IsComplete);

        speaker.Show("Called off before it came.", default, delay: 0.5f);
        _player.Wait(0.2f);
        // Hidden 0.2 seconds into a delay of 0.5. The wait goes well past the delay, to show that
        // the speech doesn't come after all.
        speaker.Hide();
        _player.Wait(1);
        Assert.False(speaker.IsShown);
    }

    [Fact]
    public void A_carousel_ends_at_its_last_item()
    {
        var carousel = new Carousel();
        _player.Loop.Stage.Root.Add(new SceneObject("Carousel", Rect.At(0, 0, 1000, 200)) { carousel });
        for (var i = 0; i < 3; i++) carousel.AddItem(new($"Item {i}", Rect.At(0, 0, 1, 1)));
        _player.Wait(0.1f);

        // The button leads from item 0 to 1, and the drag to the left on to 2, the last index of
        // three items. The waits let each slide end.
        _player.Tap("Next");
        _player.Wait(0.4f);
        _player.Drag(new Vector2(700, 100), new Vector2(500, 100));
        _player.Wait(0.4f);
        _player.Tap("Item 2");
        Assert.Equal(2, carousel.Current);

        _player.Tap("Back");
        Assert.Equal(1, carousel.Current);
    }

    [Fact]
    public void A_note_goes_after_three_seconds_or_at_a_tap()
    {
        var note = new InfoPanel();
        _player.Loop.Stage.Root.Add(new SceneObject("Place", Rect.At(100, 100, 700, 90)) { note });
        note.Show("Full");
        // The note still stands just after three seconds and has half a second to vanish. A tap
        // removes it at once.
        _player.Wait(3.1f);
        Assert.True(_player.Sees("Full"));
        _player.Wait(0.5f);
        Assert.False(_player.Sees("Full"));

        note.Show("Full");
        _player.Wait(0.5f);
        _player.Tap("Full");
        Assert.False(_player.Sees("Full"));
    }

    /// <summary>
    /// Puts the widget over the whole stage, above what is already there, and runs it for a moment
    /// so that it can set itself up.
    /// </summary>
    private void Show(Behaviour behaviour)
    {
        _player.Loop.Stage.Root.Add(new SceneObject(behaviour.GetType().Name, Rect.Fill()) { behaviour });
        _player.Wait(0.02f);
    }
}
