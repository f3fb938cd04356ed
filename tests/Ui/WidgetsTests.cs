/*
 * Runs the widgets of the kit in a simulated player: the pages and popup of the kit screen, a
 * button that becomes usable while it is pressed, and a menu that must draw without allocating.
 * The tests step the loop through Player and, where drawing matters, draw to a canvas of their
 * own. The last test needs no stage and checks how counters are read from text and written back.
 */
using Corvane.Dev.Kit;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Ui;

public sealed class WidgetsTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_kit_shows_every_page_and_its_popup_answers()
    {
        using var canvas = new Canvas(540, 960);
        var kit = _player.Get<Screens>();
        _ = kit.ShowScreenOnMainLayer<KitScreen>();
        _player.Wait(0.1f);
        // Nothing is asserted in this loop: a page passes if opening, stepping and drawing it
        // throws nothing.
        foreach (var tab in (string[])["GUIDES", "FIGURES", "LIST", "TEXT", "CROWD", "WIDGETS"])
        {
            _player.Tap(tab);
            _player.Wait(0.1f);
            _player.Loop.Draw(canvas.Surface);
        }

        _player.Tap("BATTLE");
        _player.WaitUntil(() => _player.Sees("UPGRADE"));
        _player.Wait(1);
        _player.Tap("UPGRADE");
        _player.WaitUntil(() => kit.Screen<KitScreen>()!.Answer is not null);

        Assert.Equal(ClosingResult.Apply, kit.Screen<KitScreen>()!.Answer);
    }

    /// <summary>For example, the mana for a tower arrives while the player holds the button that buys it.</summary>
    [Fact]
    public void A_button_that_lights_up_under_a_finger_has_nothing_to_explain()
    {
        var (button, refusals) = (new PointerArea { Interactable = false }, 0);
        _player.Loop.Stage.Root.Add(new SceneObject("Button", Rect.Fill())
        {
            button,
            new SceneObject("Unlit", Rect.Fill()) { new DisabledButtonArea(button, () => refusals++) },
        });
        _player.Wait(0.1f);
        _player.Tap(200, 200);
        Assert.Equal(1, refusals);

        // Down and up are sent separately so that the button can change in between. The tap before
        // has shown that a refusal is counted, so an unchanged count means that this press caused
        // none.
        _player.Loop.PointerDown(new(200, 200));
        _player.Wait(0.1f);
        button.Interactable = true;
        _player.Loop.PointerUp(new(200, 200));
        _player.Wait(0.1f);
        Assert.Equal(1, refusals);
    }

    [Fact]
    public void A_steady_menu_allocates_nothing()
    {
        using var canvas = new Canvas(540, 960);
        _player.Loop.Stage.Root.Add(new SceneObject("Page", Rect.Fill())
        {
            new MenuGround("ui/star"),
            new SceneObject("Button", Rect.At(40, 40, 300, 120)) { new Button(new("PLAY")) { Breathes = true } },
            new SceneObject("Card", Rect.At(40, 240, 243, 318))
            {
                new Card(new("towers/24-cop", Corvane.Data.ERarityType.Rare)) { Progress = new(1, "5/5", true) },
            },
            new SceneObject("Bar", Rect.At(40, 640, 400, 40)) { new Bar(Palette.Green) { Value = 1, Text = "5/5" } },
            new SceneObject("Hero", Rect.At(40, 740, 160, 160)) { new RoundButton("heroes/1-genius") { Progress = 0.4f } },
        });
        // These frames warm the menu up, so that what is allocated once, at first use, is not
        // counted. The 100 frames after them, about 1.7 s of play, must allocate nothing.
        Frames(100);

        Assert.Equal(0, Allocations.Of(() => Frames(100)));

        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                _player.Loop.Step(0.0166f);
                _player.Loop.Draw(canvas.Surface);
            }
        }
    }

    /// <summary>
    /// An entry whose key or value is no number is dropped whole, and the others stay: of three
    /// entries in the second row, 4:5 is left. A third field is ignored, as in 1:2:3, and so are
    /// empty entries.
    /// </summary>
    [Theory]
    [InlineData("3:1,7:12", "3:1,7:12")]
    [InlineData("a:1,2:x,4:5", "4:5")]
    [InlineData("1:2:3,,", "1:2")]
    [InlineData("", "")]
    public void Counters_survive_as_text(string text, string kept)
    {
        var history = new Dictionary<int, int>();
        StringHistoryParser.ParseHistory(text, history);
        Assert.Equal(kept, StringHistoryParser.MakeStringFromHistory(history));
    }
}
