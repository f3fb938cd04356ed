using System.Numerics;
using Corvane.Battle.Towers;
using Corvane.Engine.Input;
using Corvane.Engine.Worlds;

namespace Corvane.Battle.View.Hud;

/// <summary>Hands the player's finger on the board to the battle.</summary>
public sealed class BoardTouch : IBoardInput
{
    /// <summary>What lies between the two panels. A tower that is dragged beyond stays in sight, at the rim.</summary>
    private static readonly Vector2 Low = new(60, 500), High = new(1020, 1670);

    private Vector2? _start, _touch;
    private bool _isDown, _isRead;

    public Vector2? ReadTouch()
    {
        _isRead = true;
        // However fast it leaves: the hand takes the tower on which it came down.
        var touch = _start ?? _touch;
        if (_start is null && !_isDown) _touch = null;
        _start = null;
        return touch;
    }

    /// <param name="camera">Through which the board is seen.</param>
    public PointerArea Watch(WorldCamera camera)
    {
        var area = new PointerArea { Drags = DragAxes.Both };
        area.Pressed += place => (_start, _touch, _isDown, _isRead) = (ToBoard(place), ToBoard(place), true, false);
        // A quick hand lets go in the frame in which it arrives.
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
