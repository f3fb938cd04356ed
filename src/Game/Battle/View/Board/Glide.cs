using System.Numerics;
using Corvane.Engine.Animation;

namespace Corvane.Battle.View.Board;

/// <summary>Moves the picture of a tower smoothly to a new place. The tower itself is there at once.</summary>
public sealed class Glide
{
    private const float GrabSeconds = 0.07f, ReturnSeconds = 0.16f, PushSeconds = 0.26f, PushHeight = 44;

    private Vector3 _place, _way;
    private float _seconds, _left;
    private bool _wasHeld, _isPushed;

    /// <summary>The position at which the tower is drawn.</summary>
    public Vector3 Shown { get; private set; }

    /// <summary>How high a tower jumps when it is pushed, in canvas units. The longer its way, the higher it jumps, to get over the others.</summary>
    public float Lift => _isPushed ? 4 * _left * (1 - _left) * PushHeight * Math.Max(1, _way.Length()) : 0;

    /// <summary>Puts the picture on its place at once.</summary>
    public void Start(Vector3 place) => (Shown, _place, _left, _wasHeld) = (place, place, 0, false);

    /// <summary>Moves the picture from one position to another.</summary>
    public void Go(Vector3 from, Vector3 to, float seconds) =>
        (Shown, _place, _way, _seconds, _left, _isPushed) = (from, to, from - to, seconds, 1, false);

    /// <summary>Follows the tower to where it is now.</summary>
    /// <param name="isHeld">Whether the player drags the tower. It then stays under his finger.</param>
    public void Follow(Vector3 place, bool isHeld, float deltaTime)
    {
        if (isHeld != _wasHeld) Go(Shown, place, isHeld ? GrabSeconds : ReturnSeconds);
        else if (!isHeld && place != _place)
        {
            Go(Shown, place, PushSeconds);
            _isPushed = true;
        }
        (_wasHeld, _place) = (isHeld, place);
        if (_left > 0) _left = Math.Max(_left - deltaTime / _seconds, 0);
        Shown = place + _way * Ease.In(_left);
    }
}
