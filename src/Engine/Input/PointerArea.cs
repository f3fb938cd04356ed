using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Input;

/// <summary>
/// Makes the rectangle of its object react to the pointer: to clicks, long presses, drags and the wheel. The topmost area under
/// the pointer takes the press, even while it is not interactable. Positions are in canvas units, y up.
/// </summary>
public class PointerArea(Action? clicked = null) : Behaviour, IUpdate
{
    private float _heldFor;

    public event Action<Vector2>? Pressed;

    /// <summary>Raised when the press ends, wherever the pointer is then, or when it becomes a drag of a parent, such as a list.</summary>
    public event Action<Vector2>? Released;

    /// <summary>Raised after a press and a release on this area, without a drag or a long press between.</summary>
    public event Action? Clicked = clicked;

    public event Action? LongPressed;

    public event Action<Vector2>? DragStarted;

    public event Action<Vector2>? Dragged;

    public event Action<Vector2>? DragEnded;

    public event Action<float>? Wheeled;

    public bool Interactable { get; set; } = true;

    public DragAxes Drags { get; set; }

    public float LongPressSeconds { get; set; } = 1;

    public bool IsPressed { get; private set; }

    /// <summary>
    /// The price of a click, as text, if the player must never pay it by mistake; otherwise null. An area with a price refuses clicks
    /// until the player can have seen it.
    /// </summary>
    public virtual string? Price => null;

    /// <summary>
    /// Whether the area refuses clicks for half a second after it has appeared where the player last tapped, since they were probably
    /// meant for what was there before.
    /// </summary>
    public virtual bool RefusesEarlyClicks { get; init; }

    /// <summary>
    /// Whether the player taps this area again and again to get on, as with a row of rewards. A price that appears behind it refuses
    /// clicks for longer, since he easily taps once too often.
    /// </summary>
    public virtual bool IsTappedThrough => false;

    /// <summary>How many seconds the area refuses clicks from the last press on, as they may not be meant for it. 0 if it accepts them.</summary>
    public float Wait { get; private set; }

    internal bool TakesClick => Clicked is not null;

    /// <summary>Whether <see cref="Price"/> was null at the last click that the area accepted.</summary>
    internal bool WasFree { get; private set; }

    internal bool TakesWheel => Wheeled is not null && Interactable;

    internal bool WasLongPressed { get; private set; }

    void IUpdate.Update(float deltaTime)
    {
        if (!IsPressed || WasLongPressed || LongPressed is null) return;
        _heldFor += Stage.Clock.RealDeltaTime;
        if (_heldFor < LongPressSeconds) return;
        WasLongPressed = true;
        LongPressed();
    }

    /// <summary>Whether the area reacts to the pointer at this position. If not, what lies behind it can.</summary>
    public virtual bool Covers(Vector2 position) => Rect.Contains(position);

    internal void Press(Vector2 position, float wait)
    {
        (IsPressed, Wait, WasLongPressed, _heldFor) = (true, wait, false, 0);
        Pressed?.Invoke(position);
    }

    internal void Release(Vector2 position)
    {
        if (!IsPressed) return;
        IsPressed = false;
        Released?.Invoke(position);
    }

    internal void Click()
    {
        if (Wait > 0)
        {
            OnRefused();
            return;
        }
        WasFree = Price is null;
        Clicked?.Invoke();
    }

    internal void StartDrag(Vector2 position) => DragStarted?.Invoke(position);

    internal void Drag(Vector2 position) => Dragged?.Invoke(position);

    internal void EndDrag(Vector2 position) => DragEnded?.Invoke(position);

    internal void Wheel(float turns) => Wheeled?.Invoke(turns);

    protected virtual void OnRefused() { }

    protected override void OnDisabled() => IsPressed = false;
}
