/*
 * Plays scenes in which a hand goes on tapping where something has just gone, come or changed, and
 * checks which taps a button takes and which it refuses. A test puts buttons or an Offer popup on
 * the stage of its own Player, often under a cover that the first tap removes, then taps with set
 * pauses and counts the clicks. Those pauses mark times as too short or long enough, so an added
 * wait can change what a test proves.
 */
using Autofac;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Xunit;

namespace Corvane.Tests.Ui;

/// <summary>What a hand that taps on may do without having read it.</summary>
public sealed class TapRowTests : IDisposable
{
    private readonly Player _player = new(static builder => builder.RegisterType<Offer>());

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Taps_meant_for_what_has_gone_cost_no_gems_below_it_but_the_next_price_answers_at_once()
    {
        var bought = "";
        Sell("A", 200);
        Sell("B", 500);
        Cover();

        for (var taps = 0; taps < 5; taps++)
        {
            // Tap 0 goes to the cover, taps 1 and 2 to A, which refuses both. The note is checked
            // before each tap, so it is first expected at 3, after the second refusal.
            Assert.Equal(taps > 2, _player.Sees("Wait a moment, then tap."));
            Tap(200, 0.45f);
        }
        Assert.Equal("", bought);

        Tap(500, 0.1f);
        Assert.False(_player.Sees("Wait a moment, then tap."));
        Tap(500, 0.1f);
        Tap(200, 0.1f);
        Assert.Equal("BBA", bought);

        Cover();
        Tap(200, 0.1f);
        _player.Loop.Wheel(new(200, 200), -1);
        Tap(200, 0.1f);
        Assert.Equal("BBAA", bought);

        void Sell(string name, float y) => _player.Loop.Stage.Root.Add(
            Parts.Button(Rect.At(100, y - 50, 200, 100), new(name) { Price = "30", Currency = PriceTag.Gems }, () => bought += name));
    }

    /// <summary>
    /// The count includes the tap that removes the cover. With 0.1 and 5, four taps reach the
    /// button in vain, and the sixth tap, 0.5 s of pauses after the first, counts. With 0.5 and 3,
    /// the fourth counts after 1.5 s.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 5)]
    [InlineData(0.3f, 3)]
    [InlineData(0.5f, 3)]
    public void Whoever_taps_on_at_what_needs_a_rest_means_it(float pause, int taps)
    {
        var begun = 0;
        _player.Loop.Stage.Root.Add(new SceneObject("battle", Rect.At(100, 150, 200, 100)) { new Button(new(), () => begun++) { NeedsRest = true } });
        Cover();

        for (var tap = 0; tap < taps; tap++)
        {
            Tap(200, pause);
            Assert.Equal(0, begun);
        }
        Tap(200, pause);
        Tap(200, pause);
        Assert.Equal(2, begun);
    }

    [Fact]
    public void A_popup_that_nobody_asked_for_sells_nothing_before_it_can_be_noticed()
    {
        var bought = 0;
        _ = _player.Get<Screens>().ShowScreenOnMainLayer<Offer>(offer => (offer.IsUnasked, offer.Bought) = (true, () => bought++));
        for (var taps = 0; taps < 3; taps++)
        {
            _player.Wait(0.3f);
            // Each time somewhere else, as if it were the first.
            _player.Tap(440 + taps * 100, 960);
        }
        Assert.Equal(0, bought);

        _player.Wait(0.2f);
        _player.Tap(440, 960);
        Assert.Equal(1, bought);
    }

    /// <summary>A mouse rests there. A finger comes from wherever it was.</summary>
    [Theory]
    [InlineData(960)]
    [InlineData(1700)]
    public void A_price_that_comes_by_itself_waits_until_it_can_have_been_read(float last)
    {
        var bought = 0;
        _player.Tap(540, last);
        _player.Wait(3);
        _ = _player.Get<Screens>().ShowScreenOnMainLayer<Offer>(offer => (offer.IsUnasked, offer.Bought) = (true, () => bought++));
        // This is too soon wherever the last tap was, though the test above sells after 1.1 s to a
        // hand that has tapped meanwhile. The next tap comes 3 s after the popup and 1.7 s after
        // the refused one.
        _player.Wait(1.3f);
        _player.Tap(540, 960);
        Assert.Equal(0, bought);

        _player.Wait(1.7f);
        _player.Tap(540, 960);
        Assert.Equal(1, bought);
    }

    [Fact]
    public void The_note_to_wait_goes_when_the_button_answers()
    {
        const string note = "Wait a moment, then tap.";
        var bought = 0;
        _player.Loop.Stage.Root.Add(Parts.Button(Rect.At(100, 150, 200, 100), new("BUY") { Price = "30", Currency = PriceTag.Gems }, () => bought++));
        Cover();
        for (var taps = 0; taps < 8; taps++)
        {
            Assert.Equal(taps > 1, _player.Sees(note));
            Tap(200, 1.2f);
        }

        _player.WaitUntil(() => !_player.Sees(note), most: 1);
        // A total of one leaves no room for a purchase by the seven taps that hit the button in
        // the loop.
        Tap(200, 0.1f);
        Assert.Equal(1, bought);
    }

    /// <summary>Also for a hand that has tapped the reward away meanwhile.</summary>
    [Theory]
    [InlineData("30", "30", 1, 2)]
    [InlineData("30", "60", 1, 1)]
    [InlineData(null, "30", 1, 1)]
    [InlineData("30", "60", 1.7f, 2)]
    [InlineData("30", "30", 1, 2, 900)]
    [InlineData(null, "30", 1, 1, 900)]
    public void A_button_with_another_price_is_another_one(string? price, string next, float pause, int bought, float elsewhere = 0)
    {
        var (clicks, button) = (0, new Button(LookOf(price)));
        button.Clicked += () => (clicks, button.Look) = (clicks + 1, LookOf(next));
        _player.Loop.Stage.Root.Add(new SceneObject("shelf", Rect.At(100, 150, 200, 100)) { button });
        _player.Wait(0.1f);
        Tap(200, pause);
        // In the last row 2 s pass between the two taps on the button, and the new price still
        // refuses, although 1.7 s without a tap elsewhere is enough in the fourth row.
        if (elsewhere > 0) Tap(elsewhere, pause);
        Tap(200, 0.1f);
        Assert.Equal((bought, bought == 1), (clicks, _player.Sees("Wait a moment, then tap.")));

        static ButtonLook LookOf(string? price) => price is null ? new("FREE") : new("BUY") { Price = price, Currency = PriceTag.Gems };
    }

    /// <summary>On it, beside it, and on it again.</summary>
    [Theory]
    [InlineData("30", 0)]
    [InlineData(null, 2)]
    public void A_finger_that_misses_its_place_has_read_no_price_but_whatever_has_none_answers(string? price, int clicks)
    {
        var taken = 0;
        var look = new ButtonLook("GO") { Price = price, Currency = PriceTag.Gems };
        _player.Loop.Stage.Root.Add(new SceneObject("shelf", Rect.At(100, 150, 200, 160)) { new Button(look, () => taken++) { NeedsRest = true } });
        Cover();
        // The button spans y 150 to 310: 200 removes the cover, 300 and 240 hit, 335 misses by 25.
        // Without a price both hits count, even the one 0.5 s after the cover went.
        foreach (var y in (float[])[200, 300, 335, 240]) Tap(y, 0.5f);
        Assert.Equal(clicks, taken);
    }

    /// <summary>The reward before it flies home first.</summary>
    [Fact]
    public void The_time_to_read_a_price_begins_when_it_has_come()
    {
        var clicks = 0;
        var button = new Button(new("BUY") { Price = "60", Currency = PriceTag.Gems });
        button.Clicked += () => clicks++;
        Tap(200, 1);
        _player.Loop.Stage.Root.Add(new SceneObject("shelf", Rect.At(100, 150, 200, 100)) { button });
        // By the next tap, the one on the empty stage is 2 s old, but the button has been there
        // for only 1 s, which is too short.
        _player.Wait(1);
        Tap(200, 1.7f);
        Assert.Equal(0, clicks);
        Tap(200, 0.1f);
        Assert.Equal(1, clicks);
    }

    /// <summary>Something lies over all, until it is tapped.</summary>
    private void Cover()
    {
        // Call this after adding the buttons, since the cover must lie over them to catch the
        // first tap. That click destroys it, so the next tap reaches what is below.
        var cover = new SceneObject("cover", Rect.Fill()) { new PointerArea() };
        cover.Get<PointerArea>()!.Clicked += cover.Destroy;
        _player.Loop.Stage.Root.Add(cover);
        _player.Wait(0.1f);
    }

    private void Tap(float y, float pause)
    {
        _player.Tap(200, y);
        _player.Wait(pause);
    }

    private sealed class Offer : PopupScreen
    {
        /// <summary>
        /// Setting this adds the button to the body, so ComposeBody must have run before.
        /// </summary>
        public Action Bought { set => Object.Find("body")!.Add(Parts.Button(Rect.Fill(), new("BUY") { Price = "30", Currency = PriceTag.Gems }, value)); }

        protected override SceneObject ComposeBody() => new("body", Rect.Centre(600, 400));
    }
}
