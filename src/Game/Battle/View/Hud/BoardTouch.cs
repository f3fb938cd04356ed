using System.Numerics;
using Corvane.Battle.Towers;
using Corvane.Engine.Input;
using Corvane.Engine.Worlds;

namespace Corvane.Battle.View.Hud;

/// <summary>Passes the player's touches of the board on to the battle.</summary>
public sealed class BoardTouch : IBoardInput
{
    /// <summary>The corners of the area between the two panels of the screen. A tower that is dragged out of it stays visible at its edge.</summary>
    private static readonly Vector2 Low = new(60, 500), High = new(1020, 1670);

    private Vector2? _start, _touch;
    private bool _isDown, _isRead;

    public Vector2? ReadTouch()
    {
        _isRead = true;
        // A fast finger may have moved on already, but it takes the tower on which it came down.
        var touch = _start ?? _touch;
        if (_start is null && !_isDown) _touch = null;
        _start = null;
        return touch;
    }

    /// <summary>Creates the area that reads the player's touches.</summary>
    /// <param name="camera">The camera that shows the board.</param>
    public PointerArea Watch(WorldCamera camera)
    {
        var area = new PointerArea { Drags = DragAxes.Both };
        area.Pressed += place => (_start, _touch, _isDown, _isRead) = (ToBoard(place), ToBoard(place), true, false);
        // A fast finger may leave the board before the battle has read the touch. It is kept until then.
        area.Dragged += place => (_touch, _isRead) = (ToBoard(place), false);
        area.Released += _ =>
        {
            _isDown = false;
            if (_isRead) _touch = null;
        };
        return area;

        Vector2 ToBoard(Vector2 place) => camera.ToWorld(Vector2.Clamp(place, Low, High));
    }
}
