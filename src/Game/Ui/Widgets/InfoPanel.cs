using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Widgets;

/// <summary>A short note that disappears by itself after some seconds, or at a tap.</summary>
public sealed class InfoPanel : Behaviour
{
    private const float Air = 12, Gap = 20, End = 30;

    private static readonly TextStyle Style = Lettering.Plain(36, Palette.SoftText);

    private readonly Picture _picture = new("ui/info");
    private readonly Label _text = new("", Style) { Wraps = true, Align = TextAlign.Left };
    private SceneObject _view = null!;
    private Tween? _sequence;

    public float Seconds { get; init; } = 3;

    /// <summary>Whether the player sees a note now.</summary>
    public bool IsShown => _view.Active;

    private float TextStart => Rect.Height - 2 * Air + 2 * Gap;

    /// <summary>Shows a note. If another one is still there, it is replaced, and the time begins anew.</summary>
    public void Show(string text, string picture = "ui/info")
    {
        (_text.Text, _picture.Name) = (text, picture);
        _sequence?.Stop();
        _view.Active = true;
        _view.Transform.Scale = 0;
        _sequence = _view.Play(new Sequence()
            .Then(_view.ScaleTo(1, 0.2f, Ease.Back))
            .Wait(Seconds)
            .Then(Hide));
    }

    /// <summary>The width that the note needs to have this text on one line.</summary>
    public float WidthOf(string text)
    {
        using var layout = new TextLayout(Stage.Assets.Fonts, text, Style);
        return TextStart + layout.Width + 1 + End;
    }

    public void Hide()
    {
        _sequence?.Stop();
        _sequence = _view.Play(new Sequence().Then(_view.ScaleTo(0, 0.3f, Ease.In)).Then(() => _view.Active = false));
    }

    /// <summary>Hides the note at once, without its animation.</summary>
    public void ForceHide()
    {
        _sequence?.Stop();
        _view.Active = false;
    }

    protected override void OnAwake()
    {
        var size = Rect.Height - 2 * Air;
        Object.Add(_view = new("Note", Rect.Fill())
        {
            new PointerArea(ForceHide),
            new Visual(new PanelLook(Palette.DarkPanel) { Radius = Rect.Height / 2, Outline = 5 }),
            new SceneObject("Picture", Rect.At(Gap, Air, size, size)) { _picture },
            new SceneObject("Text", Rect.Fill(left: TextStart, top: 6, right: End, bottom: 6)) { _text },
        });
        _view.Active = false;
    }
}
