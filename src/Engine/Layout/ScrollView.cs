using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Layout;

/// <summary>
/// Scrolls its object's first child when the player drags it or turns the wheel. After a drag, it goes on at the same speed. Beyond its
/// ends, it resists and comes back.
/// </summary>
public class ScrollView : PointerArea, IAnimate
{
    private const float WheelStep = 220, Slowdown = 3, Return = 14;

    private readonly bool _isVertical;
    private float _offset, _grabbed, _lastOffset, _speed;
    private float? _goal;
    private bool _held;
    private Tween? _moving;

    public ScrollView(bool isVertical = true)
    {
        _isVertical = isVertical;
        Drags = isVertical ? DragAxes.Vertical : DragAxes.Horizontal;
        DragStarted += Grab;
        Dragged += Pull;
        DragEnded += _ => _held = false;
        Wheeled += Turn;
    }

    public event Action? Scrolled;

    public SceneObject Content => Object.Children[0];

    /// <summary>By how much the content is scrolled, in canvas units: 0 at its top or left end.</summary>
    public float Offset
    {
        get => _offset;
        set
        {
            if (_offset == value) return;
            _offset = value;
            Place();
            Scrolled?.Invoke();
        }
    }

    public float MaxOffset => Math.Max(0, ContentLength - Length);

    /// <summary>How far the content is scrolled, as a share: 1 at the top and 0 at the bottom, or 0 on the left and 1 on the right.</summary>
    public float NormalizedPosition
    {
        get => MaxOffset == 0 ? _isVertical ? 1 : 0 : _isVertical ? 1 - Offset / MaxOffset : Offset / MaxOffset;
        set => JumpTo((_isVertical ? 1 - value : value) * MaxOffset);
    }

    /// <summary>The length of the view in the direction in which it scrolls.</summary>
    protected float Length => _isVertical ? Rect.Height : Rect.Width;

    protected float ContentLength
    {
        get => _isVertical ? Content.Rect!.Height : Content.Rect!.Width;
        set => Content.Rect!.Size = _isVertical ? new(Content.Rect!.Width, value) : new(value, Content.Rect!.Height);
    }

    protected bool IsVertical => _isVertical;

    /// <summary>Scrolls to an offset, as far as the ends allow. Stops on the way if the player grabs the content.</summary>
    public Tween JumpTo(float offset, float seconds = 0, Func<float, float>? ease = null)
    {
        LetGo();
        return _moving = Object.Play(Moves.Number(() => Offset, value => Offset = value, Math.Clamp(offset, 0, MaxOffset), seconds, ease ?? Ease.InOutSine));
    }

    /// <summary>Scrolls until an object of the content is in the middle of the view, as far as the ends allow.</summary>
    public Tween Centre(SceneObject item, float seconds = 0)
    {
        var rect = item.Rect ?? throw new ArgumentException($"{item.Name} has no rectangle.");
        var middle = Rect.CentreOf(rect);
        return JumpTo(Offset + (_isVertical ? middle.Y : middle.X) - Length / 2, seconds);
    }

    /// <summary>Scrolls an object of the content into the middle of the view, unless the player can already see all of it.</summary>
    public void Reveal(SceneObject item, float seconds)
    {
        var (start, end) = (Rect.PlaceOf(item.Rect!, Vector2.Zero), Rect.PlaceOf(item.Rect!, item.Rect!.Size));
        if (_isVertical ? start.Y < 0 || end.Y > Length : start.X < 0 || end.X > Length) Centre(item, seconds);
    }

    void IAnimate.Animate(float deltaTime)
    {
        // In real time, so that lists can also be scrolled while the game is paused.
        var seconds = Stage.Clock.RealDeltaTime;
        if (_held)
        {
            if (seconds > 0) _speed = float.Lerp(_speed, (Offset - _lastOffset) / seconds, 0.5f);
            _lastOffset = Offset;
            return;
        }
        if (_moving is { IsPlaying: true }) return;
        if (_goal is null && Math.Clamp(Offset, 0, MaxOffset) is var end && end != Offset) (_goal, _speed) = (end, 0);
        if (_goal is { } goal)
        {
            var left = (goal - Offset) * MathF.Exp(-Return * seconds);
            if (Math.Abs(left) < 0.5f) (_goal, left) = (null, 0);
            Offset = goal - left;
        }
        else if (_speed != 0)
        {
            Offset += _speed * seconds;
            _speed *= MathF.Exp(-Slowdown * seconds);
            if (Math.Abs(_speed) < 5) _speed = 0;
        }
    }

    protected override void OnAwake() => Object.Clips = true;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        LetGo();
    }

    private void LetGo()
    {
        _moving?.Stop();
        (_held, _goal, _speed) = (false, null, 0);
    }

    private void Grab(Vector2 position)
    {
        LetGo();
        _held = true;
        _grabbed = Along(position) + Offset;
        _lastOffset = Offset;
    }

    private void Pull(Vector2 position)
    {
        // Content that fits into the view stays in its place.
        if (!_held || MaxOffset == 0) return;
        var wanted = _grabbed - Along(position);
        var end = Math.Clamp(wanted, 0, MaxOffset);
        // The farther beyond the end, the less it follows the hand; never by more than half the view.
        var beyond = (wanted - end) / Length;
        Offset = end + Length * beyond / (1 + 2 * Math.Abs(beyond));
    }

    private void Turn(float turns)
    {
        var from = _goal ?? Offset;
        LetGo();
        _goal = Math.Clamp(from - turns * WheelStep, 0, MaxOffset);
    }

    private float Along(Vector2 position)
    {
        var own = Rect.FromRoot(position);
        return _isVertical ? own.Y : own.X;
    }

    private void Place() => Content.Rect!.Position = _isVertical ? new(Content.Rect!.Position.X, Offset) : new(-Offset, Content.Rect!.Position.Y);
}
