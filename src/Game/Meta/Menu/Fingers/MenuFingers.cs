using System.Numerics;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Guides;

namespace Corvane.Meta.Menu.Fingers;

/// <summary>A small finger over the menu. It points for three seconds at what one of the guides has chosen.</summary>
public sealed class MenuFingers(IEnumerable<IFingerGuide> guides, CanvasMenu canvas, Pointer pointer, SoundController sounds) : Behaviour, IUpdate
{
    private const float ThinkingSeconds = 0.2f, ShownSeconds = 3, RollSeconds = 0.4f, RestSeconds = 2;

    private readonly IFingerGuide[] _guides = [.. guides.OrderBy(static guide => guide.Order)];
    private readonly UITutorFinger _finger = new(sounds) { Size = 130, IsSilent = true };
    private FingerHint? _hint;

    /// <summary>The last target that was in sight. If the player scrolls it out of sight, no list brings it back.</summary>
    private SceneObject? _known;

    private float _toThinking, _time;

    /// <summary>What the finger points at now. Null if there is no finger.</summary>
    public SceneObject? Target => _finger.IsShown ? _hint?.Target : null;

    public void Initialize() => canvas.TopLayer.Add(new SceneObject(nameof(MenuFingers), Rect.Fill()) { this, _finger });

    public void Update(float deltaTime)
    {
        if ((_toThinking -= deltaTime) <= 0)
        {
            _toThinking = ThinkingSeconds;
            Think();
        }
        if (_hint is null) return;
        _time += deltaTime;
        if (_time < _hint.Delay) return;
        if (_time > _hint.Delay + ShownSeconds)
        {
            var seen = _hint;
            Point(null);
            seen.OnSeen();
        }
        else if (!_finger.IsShown) _finger.Press(TipOf(_hint), _hint.Side);
        else _finger.Follow(TipOf(_hint));
    }

    protected override void OnAwake() => Keep(pointer.AnyPress.Listen(WaitAnew));

    /// <summary>Begins the waiting time anew, because the player is busy tapping.</summary>
    private void WaitAnew(Vector2 place)
    {
        if (!_finger.IsShown) _time = 0;
    }

    private void Think()
    {
        foreach (var guide in _guides)
        {
            if (guide.Choose() is not { Target: { ActiveInHierarchy: true, Rect: not null } target } hint) continue;
            if (!CanTouch(target))
            {
                // A list only scrolls by itself while the hand rests.
                if (Stage.Clock.RestTime > RestSeconds && !pointer.IsDown && target != _known) Reveal(target);
                continue;
            }
            _known = target;
            if (target != _hint?.Target) Point(hint);
            return;
        }
        Point(null);
    }

    private void Point(FingerHint? hint)
    {
        (_hint, _time) = (hint, 0);
        _finger.Hide();
    }

    /// <summary>Whether nothing covers the middle of the target.</summary>
    private bool CanTouch(SceneObject target)
    {
        for (var item = pointer.AreaAt(Vector2.Transform(target.Rect!.Size / 2, target.Rect.ToRoot))?.Object; item is not null; item = item.Parent)
            if (item == target) return true;
        return false;
    }

    /// <summary>If the target is in a list but out of sight, scrolls it into view.</summary>
    private static void Reveal(SceneObject target)
    {
        if (target.GetInParents<ScrollView>() is not { } list) return;
        var middle = list.Rect.CentreOf(target.Rect!);
        if (middle.Y < 0 || middle.Y > list.Rect.Height) list.Centre(target, RollSeconds);
    }

    private Vector2 TipOf(FingerHint hint) => Rect.PlaceOf(hint.Target.Rect!, hint.Target.Rect!.Size * hint.Tip);
}
