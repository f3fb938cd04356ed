/*
 * Lets a developer set off widgets that show up briefly, each from a button or at once. OnAwake
 * builds the whole page from top to bottom, and the buttons then call Fly, Explain or the note.
 * The dark and the coach are kept in fields, since Explain has to show and hide them together.
 */
using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Guides;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;

namespace Corvane.Dev.Kit;

/// <summary>The page of the widget kit with widgets that are only there for a moment: countdowns, notes, the coach, and what flies.</summary>
public sealed class GuidesPage(
    Func<Countdown> createCountdown, Func<TutorialSpeakerUI> createSpeaker, CanvasVfx vfx, Data.DateTimeService time) : Behaviour
{
    private static readonly string[] Currencies =
        ["items/soft-currency", "items/hard-currency", "items/rating-points", "items/pass-points", "items/loot", "items/chip", "items/medal"];

    private readonly InverseShadowMaskUI _dark = new();
    private readonly InfoPanel _note = new();
    private TutorialSpeakerUI _speaker = null!;
    private SceneObject _target = null!;

    protected override void OnAwake()
    {
        Object.Add(Notes.Heading("COUNTDOWNS", 20));
        foreach (var (i, left) in new[] { TimeSpan.FromSeconds(90), TimeSpan.FromHours(5.2), TimeSpan.FromDays(1.75) }.Index())
        {
            var countdown = createCountdown();
            // Worked out once, outside the lambda. If Until added the time left to the present
            // time at each call, the end would move along and the countdown would stand still.
            var end = time.Now + left;
            countdown.Until = () => end;
            Object.Add(new SceneObject("Countdown", Rect.At(34 + i * 346, 76, 322, 64)) { new Visual(new PillLook("", Palette.DarkPanel)), countdown });
        }

        Object.Add(Notes.Heading("A CAROUSEL", 170));
        var carousel = new Carousel();
        Object.Add(new SceneObject("Carousel", Rect.At(34, 226, 1012, 190)) { carousel });
        foreach (var tones in new[] { Palette.Blue, Palette.Purple, Palette.Orange, Palette.Green })
            carousel.AddItem(new("Item", Rect.At(0, 0, 1, 1)) { new Visual(new PanelLook(tones.Face) { HasShadow = false }) });

        Object.Add(Notes.Heading("WHAT FLIES", 450));
        _target = Parts.Picture(Rect.At(940, 640, 110, 110), "ui/bag");
        Object.Add(_target);
        foreach (var (i, currency) in Currencies.Index())
            Object.Add(Parts.Button(Rect.At(34 + i * 146, 506, 124, 90), new() { Picture = currency, Tones = Palette.Navy }, () => Fly(currency, i)));

        Object.Add(Notes.Heading("A NOTE, AND THE COACH IN THE DARK", 770));
        Object.Add(Parts.Button(
            Rect.At(34, 830, 322, 96), new("NOTE") { Tones = Palette.Blue }, () => _note.Show("You can hold more tickets now", "items/silver-ticket")));
        Object.Add(Parts.Button(Rect.At(380, 830, 322, 96), new("COACH"), Explain));
        Object.Add(new SceneObject("Note place", Rect.At(190, 1560, 700, 90)) { _note });
        // The dark comes after the page and the coach after the dark, so the dark covers the page
        // but not the coach.
        Object.Add(new SceneObject("Dark", Rect.Fill()) { _dark });
        Object.Add(new SceneObject("Coach place", Rect.Fill()) { (_speaker = createSpeaker()) });
    }

    /// <summary>
    /// Starts from the middle of the tapped button: 34 + 124 / 2 = 96 and 506 + 90 / 2 = 551.
    /// Column 2 gives x = 388. If the buttons move, these numbers must follow.
    /// </summary>
    private void Fly(string currency, int column) => Forget(vfx.Emit(currency, new Vector2(96 + column * 146, 551), _target, 8));

    /// <summary>Shows the coach in the dark. A second tap on the button hides both.</summary>
    private void Explain()
    {
        if (_dark.IsShown)
        {
            _dark.Hide();
            _speaker.Hide();
            return;
        }
        // The box surrounds the COACH button, 18 wider on the left, right and top and 26 at the
        // bottom. The tip at 540 points to the button's middle, at 541.
        _dark.Show(0.25f, new Box(362, 812, 358, 140, 44));
        _speaker.Show("Enemies are coming! Tap the green button twice.", new(1100, Tip: 540, PointsUp: true), asksToGoOn: true, pictures: ["items/mana"]);
    }
}
