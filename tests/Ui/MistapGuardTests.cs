using Autofac;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Xunit;
using Key = Corvane.Engine.Platform.Key;

namespace Corvane.Tests.Ui;

/// <summary>
/// Tests that the player doesn't buy something by accident if a button with a price appears where he is about to tap. See
/// <see cref="MistapGuard"/>.
/// </summary>
public sealed class MistapGuardTests : IDisposable
{
    private const string Note = "Wait a moment, then tap.";

    private readonly Player _player = new(static builder => builder.RegisterType<Offer>());
    private string _bought = "";

    public void Dispose() => _player.Dispose();

    /// <summary>The first tap closes a cover with a price behind it. The player taps on in the same place.</summary>
    /// <param name="pause">The seconds between two taps.</param>
    /// <param name="bought">How often the taps buy something.</param>
    /// <param name="isNews">Whether the cover is one that players tap again and again, such as a row of rewards.</param>
    [Theory]
    [InlineData(0.15f, 0)]
    [InlineData(0.4f, 0)]
    [InlineData(0.6f, 7)]
    [InlineData(0.6f, 0, true)]
    [InlineData(1, 7, true)]
    public void A_price_answers_when_it_can_have_been_seen_and_never_to_a_hand_that_hammers(float pause, int bought, bool isNews = false)
    {
        Sell("A", 200);
        Cover(isNews ? new News() : null);
        for (var taps = 0; taps < 8; taps++)
        {
            Assert.Equal(bought == 0 && taps > 2, _player.Sees(Note));
            // A finger doesn't hit exactly the same place each time.
            Tap(taps % 2 == 0 ? 190 : 225, pause);
        }
        Assert.Equal(new string('A', bought), _bought);

        _player.Wait(0.9f);
        Assert.False(_player.Sees(Note));
        Tap(200, 0.1f);
        Tap(200, 0.1f);
        Assert.Equal(bought + 2, _bought.Length);
    }

    [Fact]
    public void Who_goes_elsewhere_or_scrolls_aims_at_what_he_sees()
    {
        Sell("A", 200);
        Sell("B", 500);
        Cover();
        Tap(200, 0.1f);
        Tap(500, 0.1f);
        Tap(500, 0.1f);
        Tap(200, 0.1f);
        Assert.Equal("BBA", _bought);

        Cover();
        Tap(200, 0.1f);
        _player.Loop.Wheel(new(200, 200), -1);
        Tap(200, 0.1f);
        Assert.Equal("BBAA", _bought);
    }

    /// <param name="taps">How many taps begin nothing, including the one that closes the cover.</param>
    /// <param name="isNews">Whether the cover is one that players tap again and again, such as a row of rewards.</param>
    [Theory]
    [InlineData(0.1f, 4)]
    [InlineData(0.3f, 2)]
    [InlineData(0.3f, 3, true)]
    [InlineData(0.5f, 1, true)]
    public void Whoever_taps_on_at_what_needs_a_rest_means_it(float pause, int taps, bool isNews = false)
    {
        var begun = 0;
        _player.Loop.Stage.Root.Add(
            new SceneObject("battle", Rect.At(100, 150, 200, 100)) { new Button(new(), () => begun++) { RefusesEarlyClicks = true } });
        Cover(isNews ? new News() : null);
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
        ShowOffer();
        for (var taps = 0; taps < 3; taps++)
        {
            _player.Wait(0.3f);
            // Each time in another place, so that no tap counts as repeated.
            _player.Tap(440 + taps * 100, 960);
            _player.Loop.KeyDown(Key.Escape);
        }
        Assert.Equal(("", true), (_bought, _player.Sees("BUY")));
    }

    /// <summary>The last tap before the price came was either in its place, as with a resting mouse, or elsewhere, as with a finger.</summary>
    /// <param name="last">The height of that tap on the canvas.</param>
    [Theory]
    [InlineData(960, false)]
    [InlineData(960, true)]
    [InlineData(1700, false)]
    public void A_price_that_comes_by_itself_waits_until_it_can_have_been_read(float last, bool scrolls)
    {
        _player.Tap(540, last);
        _player.Wait(3);
        ShowOffer();
        for (var taps = 0; taps < 3; taps++)
        {
            _player.Wait(1.3f);
            if (scrolls) _player.Loop.Wheel(new(270, 480), -1);
            _player.Tap(540, 960);
            Assert.Equal("", _bought);
        }
        _player.Wait(1.8f);
        _player.Tap(540, 960);
        Assert.Equal("O", _bought);
    }

    [Fact]
    public void Whoever_has_read_a_price_that_came_by_itself_pays_with_his_first_tap()
    {
        _player.Tap(540, 960);
        _player.Wait(3);
        ShowOffer();
        _player.Wait(2.1f);
        _player.Tap(540, 960);
        Assert.Equal("O", _bought);
    }

    /// <summary>A tap on the button gives a free reward, which covers everything until it is tapped away. Then the button has a price.</summary>
    /// <param name="reward">The height on the canvas at which the reward is tapped away: over the button or elsewhere.</param>
    [Theory]
    [InlineData(200)]
    [InlineData(900)]
    public void A_button_that_was_free_costs_gems_only_when_that_can_have_been_read(float reward)
    {
        var button = new Button(new("FREE"));
        button.Clicked += () =>
        {
            _bought += "A";
            button.Look = new("BUY") { Price = "30", Currency = PriceTag.Gems };
            Cover();
        };
        _player.Loop.Stage.Root.Add(new SceneObject("shelf", Rect.At(100, 150, 200, 100)) { button });
        for (var taps = 0; taps < 3; taps++)
        {
            Tap(200, 1);
            if (taps == 0) Tap(reward, 1);
        }
        Assert.Equal(("A", true), (_bought, _player.Sees(Note)));

        _player.Wait(0.8f);
        Tap(200, 1);
        Assert.Equal("AA", _bought);
    }

    [Fact]
    public void All_that_is_painted_of_a_button_answers_lit_or_not()
    {
        Sell("A", 200);
        var unlit = new Button(new()) { Interactable = false };
        _player.Loop.Stage.Root.Add(new SceneObject("unlit", Rect.At(100, 450, 200, 100))
        {
            unlit,
            new SceneObject("why", Rect.Fill()) { new DisabledButtonArea(unlit, () => _bought += "?") },
        });
        foreach (var y in (float[])[142, 145, 255, 266, 270, 442, 445, 566, 570]) Tap(y, 0.1f);
        Assert.Equal("AAA??", _bought);
    }

    /// <summary>Adds a button that sells something for gems. Each purchase adds its name to <see cref="_bought"/>.</summary>
    private void Sell(string name, float y) => _player.Loop.Stage.Root.Add(
        Parts.Button(Rect.At(100, y - 50, 200, 100), new(name) { Price = "30", Currency = PriceTag.Gems }, () => _bought += name));

    /// <summary>Opens a popup with a price that the player hasn't asked for.</summary>
    private void ShowOffer() =>
        _ = _player.Get<Screens>().ShowScreenOnMainLayer<Offer>(offer => (offer.IsUnasked, offer.Bought) = (true, () => _bought += "O"));

    /// <summary>Covers everything until the player taps anywhere.</summary>
    private void Cover(PointerArea? area = null)
    {
        area ??= new();
        var cover = new SceneObject("cover", Rect.Fill()) { area };
        area.Clicked += cover.Destroy;
        _player.Loop.Stage.Root.Add(cover);
        _player.Wait(0.1f);
    }

    private void Tap(float y, float pause)
    {
        _player.Tap(200, y);
        _player.Wait(pause);
    }

    private sealed class News : PointerArea
    {
        public override bool IsTappedThrough => true;
    }

    private sealed class Offer : PopupScreen
    {
        public Action Bought { set => Object.Find("body")!.Add(Parts.Button(Rect.Fill(), new("BUY") { Price = "30", Currency = PriceTag.Gems }, value)); }

        protected override SceneObject ComposeBody() => new("body", Rect.Centre(600, 400));
    }
}
