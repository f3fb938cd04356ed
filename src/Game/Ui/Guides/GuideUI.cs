using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Ui.Guides;

/// <summary>
/// Shows one step of a tutorial at a time: the dark with its holes, the coach, a finger and arrows. The tutorial itself decides what comes next.
/// After ten seconds without a touch, the player is reminded of what to do.
/// </summary>
public sealed class GuideUI(TutorialSpeakerUI speaker, UITutorFinger finger, Pointer pointer, SoundController sounds) : Behaviour, IUpdate
{
    private const float PatienceSeconds = 10, ReadingSeconds = 3;

    private readonly InverseShadowMaskUI _mask = new();
    private readonly GuideArrows _arrows = new();
    private readonly SceneObject _tapPanel = new("Tap to continue", Rect.Fill());
    private readonly List<Box> _holes = [];
    private Guidance? _shown;
    private float _idle, _read;

    /// <summary>Raised when the player has seen the whole text and taps to go on.</summary>
    public event Action? OnTapToContinueClicked;

    public Guidance? Shown => _shown;

    public void Show(Guidance guidance)
    {
        (_shown, _idle, _read) = (guidance, 0, 0);
        _mask.IsOpen = !guidance.WaitsForTap;
        _tapPanel.Active = guidance.WaitsForTap;
        Measure(guidance);
        if (guidance.IsDark) _mask.Show(guidance.FadeSeconds, _holes);
        else _mask.Hide();
        _arrows.Targets = guidance.Arrows;

        if (guidance.Text.Length > 0)
            speaker.Show(guidance.Text, guidance.Speech, guidance.WaitsForTap || guidance.MayBeLeft, guidance.SpeechDelay, guidance.Pictures);
        else speaker.Hide();
        if (guidance.ShowsDrag) finger.Swipe(Centre(_holes[0]), Centre(_holes[1]));
        else if (guidance.Finger is { } place) finger.Press(PlaceOf(guidance.Holes[0].Target, place), guidance.FingerSide);
        else finger.Hide();
    }

    /// <summary>Adds a hole to the guidance that is shown. All else stays as it is.</summary>
    public void Add(Hole hole)
    {
        if (_shown is not null) _shown = _shown with { Holes = [.. _shown.Holes, hole] };
    }

    /// <summary>Closes a hole that was added.</summary>
    public void Remove(Hole hole)
    {
        if (_shown is not null) _shown = _shown with { Holes = [.. _shown.Holes.Where(shown => shown != hole)] };
    }

    public void Hide()
    {
        _shown = null;
        _mask.Hide();
        speaker.Hide();
        finger.Hide();
        _arrows.Targets = [];
        _tapPanel.Active = false;
    }

    public void Update(float deltaTime)
    {
        if (_shown is null) return;
        // After some seconds, the coach makes room for a player who can play on.
        if (!_shown.IsDark && !_shown.WaitsForTap && speaker.IsComplete && (_read += Stage.Clock.RealDeltaTime) > ReadingSeconds) speaker.Hide();
        if (_shown.IsDark && Measure(_shown))
        {
            _mask.Show(0, _holes);
            if (_shown.Finger is { } place && finger.IsShown) finger.Follow(PlaceOf(_shown.Holes[0].Target, place));
        }
        if ((_idle += Stage.Clock.RealDeltaTime) < PatienceSeconds || !_shown.IsDark && !_shown.WaitsForTap) return;
        _idle = 0;
        speaker.Hop();
        _mask.Beat(3);
        sounds.PlaySound(ESound.Tutorial_Finger);
    }

    protected override void OnAwake()
    {
        // The player may still be tapping in a hurry, for example to buy towers, when the coach begins to speak.
        var tap = new PointerArea { RefusesEarlyClicks = true };
        tap.Clicked += OnClickTapToContinue;
        _mask.Clicked += OnClickBeside;
        _tapPanel.Add(tap);
        _tapPanel.Active = false;
        Object.Add(new SceneObject("Dark", Rect.Fill()) { _mask });
        Object.Add(new SceneObject("Arrows", Rect.Fill()) { _arrows });
        Object.Add(new SceneObject("Coach", Rect.Fill()) { speaker });
        Object.Add(new SceneObject("Finger", Rect.Fill()) { finger });
        Object.Add(_tapPanel);
        Keep(pointer.AnyPress.Listen(Wait));
    }

    private void Wait(Vector2 place) => _idle = 0;

    /// <summary>Completes the text if it is still being typed. Otherwise goes on.</summary>
    private void OnClickTapToContinue()
    {
        if (speaker.IsTyping) speaker.SkipTyping();
        else if (speaker.IsComplete || _shown is { Text.Length: 0 }) OnTapToContinueClicked?.Invoke();
    }

    private void OnClickBeside()
    {
        if (speaker.IsTyping) speaker.SkipTyping();
        else if (_shown is { MayBeLeft: true }) OnTapToContinueClicked?.Invoke();
        else _mask.Beat();
    }

    /// <summary>Updates the holes, as their targets may still be moving, or have gone.</summary>
    /// <returns>Whether the holes have changed.</returns>
    private bool Measure(Guidance guidance)
    {
        var (count, changed) = (0, false);
        foreach (var hole in guidance.Holes)
        {
            if (hole.Target is not { IsAlive: true, ActiveInHierarchy: true }) continue;
            var box = _mask.Around(hole.Target, hole.Padding, hole.Radius, hole.Least);
            if (count == _holes.Count) _holes.Add(default);
            if (_holes[count] != box) (_holes[count], changed) = (box, true);
            count++;
        }
        if (count == _holes.Count) return changed;
        _holes.RemoveRange(count, _holes.Count - count);
        return true;
    }

    private Vector2 PlaceOf(SceneObject target, Vector2 share) => Rect.PlaceOf(target.Rect!, target.Rect!.Size * share);

    private static Vector2 Centre(Box box) => new(box.CentreX, box.CentreY);
}
