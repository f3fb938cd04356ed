using System.Numerics;
using Corvane.Engine.Animation;

namespace Corvane.Battle.View.Board;

/// <summary>Where a tower is seen while its place has just changed: it is there at once, but the eye wants to see the way.</summary>
public sealed class Glide
{
    private const float GrabSeconds = 0.07f, ReturnSeconds = 0.16f, PushSeconds = 0.26f, PushHeight = 44;

    private Vector3 _place, _way;
    private float _seconds, _left;
    private bool _wasHeld, _isPushed;

    public Vector3 Shown { get; private set; }

    /// <summary>Pushed towers jump; those that cross the whole board go high over the others.</summary>
    public float Lift => _isPushed ? 4 * _left * (1 - _left) * PushHeight * Math.Max(1, _way.Length()) : 0;

    public void Start(Vector3 place) => (Shown, _place, _left, _wasHeld) = (place, place, 0, false);

    public void Go(Vector3 from, Vector3 to, float seconds) =>
        (Shown, _place, _way, _seconds, _left, _isPushed) = (from, to, from - to, seconds, 1, false);

    /// <param name="isHeld">A tower in the hand stays under the finger.</param>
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
