using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Input;

/// <summary>
/// Makes its object's rectangle answer to the pointer. The topmost area under the pointer takes the press and hides
/// it from those below, also while it is not interactable. Positions are of the stage, y up.
/// </summary>
public class PointerArea(Action? clicked = null) : Behaviour, IUpdate
{
    private float _heldFor;

    public event Action<Vector2>? Pressed;

    /// <summary>The press ended, wherever the pointer is then, or a drag of a parent took it over.</summary>
    public event Action<Vector2>? Released;

    /// <summary>Pressed and released on the same area, without a drag or a long press between.</summary>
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

    /// <summary>What a click costs, if that is so dear that nobody may pay it before he can have read it.</summary>
    public virtual string? Price => null;

    /// <summary>What it changes is too easily overlooked for a tap that was meant for something else. Whoever still taps on means it.</summary>
    public virtual bool NeedsRest { get; init; }

    /// <summary>One taps through it without aiming, and easily once more than it takes.</summary>
    public virtual bool IsTappedThrough => false;

    /// <summary>For so long it refuses clicks as hardly meant: they do nothing but tell that. 0 if it answers.</summary>
    public float Wait { get; private set; }

    internal bool TakesClick => Clicked is not null;

    /// <summary>When it last did something, it had no price.</summary>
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

    /// <summary>Whether it answers at a place of the stage. Else the place belongs to what is below.</summary>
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
