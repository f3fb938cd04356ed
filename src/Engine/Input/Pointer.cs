using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Input;

/// <summary>
/// The mouse, or one finger. What the window reports is kept until the frame's input step, in order, so that two
/// quick clicks within one frame are still two.
/// </summary>
public sealed class Pointer(Stage stage)
{
    /// <summary>
    /// How far the pointer moves before a press becomes a drag, in canvas units. On a button it is farther, since a hand that clicks trembles, above
    /// all on a trackpad.
    /// </summary>
    private const float DragDistance = 16, DragDistanceOnButton = 26;

    private enum Kind { Down, Move, Up, Lost, Wheel }

    private readonly Queue<(Kind Kind, Vector2 Position, float Turns)> _events = [];
    private readonly MistapGuard _guard = new(stage);

    /// <summary>
    /// The area under the current press, the same one if it is interactable, and the area that is being dragged. A list can also be
    /// dragged by an area that is not interactable.
    /// </summary>
    private PointerArea? _held, _pressed, _dragged;

    private Vector2 _pressedAt;

    /// <summary>Raised at every press, with its position, before the area under it is pressed.</summary>
    public Signal<Vector2> AnyPress { get; } = new();

    /// <summary>
    /// Raised at every click on an area that has listeners for clicks, before they are called. Also raised if the area refuses the
    /// click: its <see cref="PointerArea.Wait"/> tells.
    /// </summary>
    public Signal<PointerArea> AnyClick { get; } = new();

    public Vector2 Position { get; private set; }

    public bool IsDown { get; private set; }

    public void Down(Vector2 position) => _events.Enqueue((Kind.Down, position, 0));

    public void Move(Vector2 position) => _events.Enqueue((Kind.Move, position, 0));

    public void Up(Vector2 position) => _events.Enqueue((Kind.Up, position, 0));

    /// <summary>Ends the current press without a click: the window is out of sight, and won't report the release of the button.</summary>
    public void Lose() => _events.Enqueue((Kind.Lost, Position, 0));

    public void Wheel(Vector2 position, float turns) => _events.Enqueue((Kind.Wheel, position, turns));

    /// <summary>
    /// Tells that something has appeared which the player didn't ask for. His next tap may still be meant for what was there before, so
    /// everything with a price refuses clicks until he can have read it.
    /// </summary>
    public void Surprise() => _guard.Surprise();

    /// <summary>The topmost area at a position, in canvas units, y up; null if there is none.</summary>
    public PointerArea? AreaAt(Vector2 position) => Find(stage.Root, position);

    internal void Dispatch()
    {
        if (!IsDown) _guard.Watch();
        while (_events.TryDequeue(out var next))
        {
            Position = next.Position;
            try
            {
                Handle(next.Kind, next.Position, next.Turns);
            }
            catch (Exception exception) when (!stage.Errors.Rethrows)
            {
                stage.Errors.Report($"Pointer -> {next.Kind}", exception);
            }
        }
    }

    private void Handle(Kind kind, Vector2 position, float turns)
    {
        switch (kind)
        {
            case Kind.Down when !IsDown:
                (IsDown, _pressedAt) = (true, position);
                AnyPress.Raise(position);
                _held = AreaAt(position);
                var wait = _guard.Tap(position, _held);
                _pressed = _held is { Interactable: true } ? _held : null;
                _pressed?.Press(position, wait);
                break;
            case Kind.Move when IsDown:
                Drag(position);
                break;
            case Kind.Up or Kind.Lost when IsDown:
                IsDown = false;
                Release(position, canClick: kind == Kind.Up);
                break;
            case Kind.Wheel:
                // After a scroll, the player aims at what he sees then.
                _guard.End();
                for (var item = AreaAt(position)?.Object; item is not null; item = item.Parent)
                    if (item.Get<PointerArea>() is { TakesWheel: true } wheeled)
                    {
                        wheeled.Wheel(turns);
                        break;
                    }
                break;
        }
    }

    private void Drag(Vector2 position)
    {
        var way = position - _pressedAt;
        if (_dragged is null && _held is { IsWorking: true } && way.Length() > (_held.TakesClick ? DragDistanceOnButton : DragDistance))
        {
            var axis = Math.Abs(way.X) > Math.Abs(way.Y) ? DragAxes.Horizontal : DragAxes.Vertical;
            _dragged = Draggable(_held, axis);
            if (_dragged is null) return;
            // A list that is scrolled by one of its buttons must not press that button.
            if (_dragged != _pressed) _pressed?.Release(position);
            _dragged.StartDrag(_pressedAt);
        }
        if (_dragged is { IsWorking: true }) _dragged.Drag(position);
    }

    private void Release(Vector2 position, bool canClick)
    {
        var (pressed, dragged) = (_pressed, _dragged);
        (_held, _pressed, _dragged) = (null, null, null);
        if (pressed is { IsWorking: true })
        {
            var isClick = canClick && dragged is null && !pressed.WasLongPressed && pressed.Interactable && AreaAt(position) == pressed;
            pressed.Release(position);
            if (isClick) Click(pressed);
        }
        if (dragged is null) return;
        _guard.End();
        if (dragged.IsWorking) dragged.EndDrag(position);
    }

    private void Click(PointerArea area)
    {
        if (area.TakesClick) AnyClick.Raise(area);
        area.Click();
    }

    private static PointerArea? Draggable(PointerArea held, DragAxes axis)
    {
        for (var item = held.Object; item is not null; item = item.Parent)
            if (item.Get<PointerArea>() is { Interactable: true } area && (area.Drags & axis) != 0) return area;
        return null;
    }

    internal static PointerArea? Find(SceneObject item, Vector2 position)
    {
        if (item.Rect is not { } rect || !item.ActiveInHierarchy || !item.IsAlive || !item.TakesInput) return null;
        if (item.Clips && !rect.Contains(position)) return null;
        for (var i = item.Children.Count - 1; i >= 0; i--)
            if (Find(item.Children[i], position) is { } found) return found;
        if (item.Get<IAreaPart>()?.Covers(position) == true && item.GetInParents<PointerArea>() is { IsWorking: true, TakesClick: true } owner) return owner;
        return item.Get<PointerArea>() is { IsWorking: true } area && area.Covers(position) ? area : null;
    }
}
