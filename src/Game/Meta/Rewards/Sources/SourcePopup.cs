using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards.Sources;

/// <summary>Base of the popups that tell about an item and lead to places where the player can get more of it.</summary>
public abstract class SourcePopup(ItemSources sources, DateTimeService time) : FramedPopup(860, 800)
{
    private const float TextStart = 372, TextHeight = 144, WayHeight = 118, Gap = 30;

    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _text = new("", Lettering.Plain(40)) { Wraps = true };
    private readonly SceneObject _ways = new("Ways", Rect.At(0, 0, 860, 0));

    protected ItemSources Sources => sources;

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Rays", Rect.At(240, 30, 380, 380)) { new Rays(Palette.YellowText.Fade(0.45f)) },
        new("Picture", Rect.At(305, 84, 250, 250)) { _picture },
        new("Text", Rect.At(60, TextStart, 740, TextHeight)) { _text },
        _ways,
    ];

    /// <summary>Fills the popup and adapts its height to the number of places.</summary>
    /// <param name="above">The height left free between picture and text, in canvas units.</param>
    protected void Show(string picture, string text, IReadOnlyList<ItemPlace> places, float above = 0)
    {
        (_picture.Name, _text.Text) = (picture, text);
        var start = TextStart + above + TextHeight + Gap;
        _text.Rect.Put(new(60, TextStart + above), new(740, TextHeight));
        _ways.Rect!.Put(new(50, start), new(760, 0));
        foreach (var place in places) AddWay(LookOf(place), () => Forget(place.Go(Screens)));
        if (places.Count == 0) AddWay(new(Text("BUTTON_OK").ToUpper(Texts)), static () => { });
        Height = start + _ways.Children.Count * (WayHeight + Gap) + 30;
    }

    private ButtonLook LookOf(ItemPlace place)
    {
        var look = new ButtonLook(place.Name.ToUpper(Texts)) { Picture = place.Picture, Tones = place.Tones };
        return place.Until is { } until ? look with { Currency = "ui/time", Price = Texts.SetTimeParameter(until - time.Now) } : look;
    }

    private void AddWay(ButtonLook look, Action go) => _ways.Add(Parts.Button(Rect.At(0, _ways.Children.Count * (WayHeight + Gap), 760, WayHeight), look, () =>
    {
        Close();
        go();
    }));
}
