using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Ui.Guides;

/// <summary>Where the coach's speech box stands, and what it points at.</summary>
/// <param name="Y">The upper edge of the box, in canvas units.</param>
/// <param name="IsRight">Whether the coach leans out on the right side of the box, not on the left one.</param>
/// <param name="Tip">The x of the point on the canvas that the box points at, or 0 if it points nowhere.</param>
/// <param name="PointsUp">Whether the box points up, not down.</param>
public readonly record struct SpeechPlace(float Y, bool IsRight = false, float Tip = 0, bool PointsUp = false);

/// <summary>
/// The coach of the tutorials with his speech box, in which the text is typed. Once the text is complete, a sign may ask for a tap to go on.
/// </summary>
public sealed class TutorialSpeakerUI(LocalizationManager texts, SoundController sounds) : Behaviour
{
    /// <summary>The left edge and the size of the speech box, in canvas units.</summary>
    public const float X = 140, Width = 800, Height = 200;

    private const float Coach = 270, GoOnTop = Height - 27, GoOnWidth = 350;

    private readonly TypedText _words = new(Lettering.Plain(42));
    private readonly SceneObject _wordsPlace = new("Words", Rect.At(0, 0, 532, 0));
    private readonly SceneObject _coach = Parts.Picture(Rect.At(0, 53 - Coach / 2, Coach, Coach), "towers/39-coach");
    private readonly SceneObject _goOn = new("Go on", Rect.At(0, GoOnTop, GoOnWidth, 54)), _corner = new("Corner", Rect.At(0, 0, Width, 0));
    private SceneObject _box = null!;
    private Visual _panel = null!;
    private Tween? _coming;
    private bool _asksToGoOn;

    /// <summary>Whether the coach is there, or will appear after his delay.</summary>
    public bool IsShown => _box.Active || _coming is { IsPlaying: true };

    public bool IsTyping => _box.Active && _words.IsTyping;

    /// <summary>Whether the whole text can be read.</summary>
    public bool IsComplete => _box.Active && !_words.IsTyping;

    /// <param name="asksToGoOn">Whether a sign asks for a tap once the text is complete.</param>
    /// <param name="delay">The seconds before the coach appears. If <see cref="Hide"/> is called before that, he doesn't appear.</param>
    /// <param name="pictures">The names of pictures at the corner of the box, of the things that the text is about.</param>
    public void Show(string text, SpeechPlace place, bool asksToGoOn = false, float delay = 0, params IReadOnlyList<string> pictures)
    {
        Hide();
        _coming = Object.Play(new Sequence().Wait(delay).Then(() => Appear(text, place, asksToGoOn, pictures)));
    }

    public void Hide()
    {
        _coming?.Stop();
        _box.Active = false;
    }

    /// <summary>Shows the whole text at once.</summary>
    public void SkipTyping() => _words.Complete();

    /// <summary>Makes the coach hop, so that the player looks at him.</summary>
    public void Hop()
    {
        if (_box.Active) _box.Play(new Sequence().Then(_box.ScaleTo(1.05f, 0.12f, Ease.OutQuad)).Then(_box.ScaleTo(1, 0.2f, Ease.Back)));
    }

    protected override void OnAwake()
    {
        _wordsPlace.Add(_words);
        _goOn.Add(new Visual(new PillLook("", Palette.DarkPanel)));
        _goOn.Add(new SceneObject("Sentence", Rect.Fill(18, 0, 18)) { new Label(texts.GetLocalization("PRESS_TO_CONTINUE_KEY"), Lettering.Loud(30)) });
        Object.Add(_box = new("Speaker", Rect.At(X, 0, Width, Height))
        {
            (_panel = new Visual(new SpeechLook(0, false))),
            _coach, _wordsPlace, _corner, _goOn,
        });
        _box.Active = false;
        _words.Completed += () => _goOn.Active = _asksToGoOn;
    }

    private void Appear(string text, SpeechPlace place, bool asksToGoOn, IReadOnlyList<string> pictures)
    {
        var isRight = place.IsRight;
        _box.Rect!.Put(new(X, place.Y), new(Width, Height));
        _panel.Look = new SpeechLook(place.Tip == 0 ? 0 : place.Tip - X, place.PointsUp);
        _coach.Rect!.Put(new((isRight ? Width - 104 : 104) - Coach / 2, 53 - Coach / 2), new(Coach));
        // The text has room for three lines between the pictures and the sign.
        _wordsPlace.Rect!.Put(new(isRight ? 36 : 232, 14), new(532, (asksToGoOn ? GoOnTop : Height) - 16));
        _goOn.Rect!.Put(new(isRight ? 26 : Width - 26 - GoOnWidth, GoOnTop), new(GoOnWidth, 54));
        ShowPictures(pictures, isRight);

        (_asksToGoOn, _goOn.Active, _box.Active) = (asksToGoOn, false, true);
        _box.Transform.Scale = 0.9f;
        _box.Play(new Sequence().Then(_box.ScaleTo(1.06f, 0.15f, Ease.OutQuad)).Then(_box.ScaleTo(1, 0.15f, Ease.InOutSine)));
        _goOn.Play(new Sequence().Then(_goOn.ScaleTo(1.04f, 0.5f, Ease.InOutSine)).Then(_goOn.ScaleTo(1, 0.5f, Ease.InOutSine)).Repeat());
        _words.Type(text);
        sounds.PlaySound(ESound.Tutorial_General_Spawn);
        Forget(Speak());
    }

    /// <summary>Plays the voice of the coach as long as his text is being typed.</summary>
    private async Task Speak()
    {
        const float between = 0.12f;
        while (IsAlive && _words.IsTyping)
        {
            sounds.PlaySound(ESound.Tutorial_General_Say);
            if (await Stage.Waits.RealSeconds(between, this)) return;
        }
    }

    private void ShowPictures(IReadOnlyList<string> pictures, bool isRight)
    {
        _corner.Clear();
        var (size, step) = pictures.Count > 1 ? (120, 84) : (100, 0);
        for (var i = 0; i < pictures.Count; i++)
        {
            var fromEdge = 60 + (pictures.Count - 1 - i) * step;
            _corner.Add(Parts.Picture(Rect.At((isRight ? 60 + i * step : Width - fromEdge) - size / 2, -size * 0.8f, size, size), pictures[i]));
        }
    }

    /// <summary>The panel of the speech box.</summary>
    /// <param name="Tip">The x of the point that the panel points at, from its left edge, or 0 if it points nowhere.</param>
    private sealed record SpeechLook(float Tip, bool PointsUp) : Look
    {
        private const float TipHeight = 50, TipWidth = 42, Outline = 6;

        protected override (float Sides, float Below) Overhang => (60, 80);

        public override SKRect Measure(Assets assets) => new(-60, -TipHeight - 12, Width + 60, Height + 80);

        public override void Paint(Painter painter)
        {
            painter.Draw(new PanelLook(Palette.LightPanel) { Radius = 52, Outline = Outline, Width = Width, Height = Height });
            if (Tip == 0) return;
            var (edge, way, colour) = PointsUp ? (0, -1, Palette.LightPanel.Top) : (Height, 1, Palette.LightPanel.Bottom);
            var canvas = painter.Canvas;
            canvas.Save();
            // Only the part outside the panel is drawn: the panel has an outline of its own.
            canvas.ClipRect(PointsUp ? new(0, -100, Width, 4) : new(0, Height - 2, Width, Height + 100));
            canvas.Fill(
                [new(Tip - TipWidth, edge - way * 6), new(Tip + TipWidth, edge - way * 6), new(Tip, edge + way * TipHeight)], colour, Outline, Palette.Ink);
            canvas.Restore();
        }
    }
}
