using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Towers;
using Corvane.Ecs;
using Corvane.Engine.Input;
using Corvane.Engine.Worlds;

namespace Corvane.Battle.View.Hud;

/// <summary>Passes the player's touches of the board on to the battle.</summary>
public sealed class BoardTouch(ScopeWorld battle) : IBoardInput
{
    /// <summary>How far a tower reaches from the middle of its place, in board units. Its hat reaches into the next row.</summary>
    private const float Side = 0.49f, Base = 0.43f, Hat = 0.54f;

    /// <summary>The corners of the area between the two panels of the screen. A tower that is dragged out of it stays visible at its edge.</summary>
    private static readonly Vector2 Low = new(60, 500), High = new(1020, 1670);

    private Vector2? _start, _touch;
    private bool _isDown, _isRead;

    /// <summary>Where the finger came down, and the way from there to the middle of the place below it.</summary>
    private Vector2 _down, _grip;

    /// <summary>Raised when the player's finger comes down on one of his towers.</summary>
    public event Action<Entity>? Touched;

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
        area.Pressed += place =>
        {
            _down = ToBoard(place);
            var (tower, middle) = FindTower(_down);
            if (tower is not null) Touched?.Invoke(tower);
            (_start, _touch, _grip, _isDown, _isRead) = (middle, middle, middle - _down, true, false);
        };
        // A fast finger may leave the board before the battle has read the touch. It is kept until then.
        area.Dragged += place => (_touch, _isRead) = (Follow(ToBoard(place)), false);
        area.Released += _ =>
        {
            _isDown = false;
            if (_isRead) _touch = null;
        };
        return area;

        Vector2 ToBoard(Vector2 place) => camera.ToWorld(Vector2.Clamp(place, Low, High));
    }

    /// <summary>
    /// A touch anywhere on a tower counts as one on the middle of its place, so that it can be taken by its hat or its number, too. Where two
    /// towers overlap, the nearer one is taken.
    /// </summary>
    private (Entity? Tower, Vector2 Middle) FindTower(Vector2 touch)
    {
        var (found, middle, least) = ((Entity?)null, touch, float.MaxValue);
        if (battle.World.First<Player>() is not { } team) return (null, touch);
        foreach (var tower in team.Get<Team>().Towers)
        {
            if (!tower.IsValid()) continue;
            var place = tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Get<PositionComponent>().Position;
            var way = touch - new Vector2(place.X, place.Y);
            if (Math.Abs(way.X) >= Side || way.Y is <= -Base or >= Hat || way.Length() >= least) continue;
            (found, middle, least) = (tower, touch - way, way.Length());
        }
        return (found, middle);
    }

    /// <summary>
    /// Brings a tower that was taken at its edge under the finger little by little. So it doesn't jump, and a tap that slips doesn't drop it on the
    /// tower beside it.
    /// </summary>
    private Vector2 Follow(Vector2 finger) => finger + _grip * Math.Max(0, 1 - Vector2.Distance(finger, _down) / Base);
}
