using Corvane.Engine.Scene;

namespace Corvane.Battle.View.Board;

/// <summary>Shakes its object, with all that it holds, when something heavy hits the ground.</summary>
public sealed class Quake : Behaviour, IUpdate
{
    private const float Seconds = 0.5f, Waves = 7;

    private float _strength, _time = Seconds, _rest;

    protected override void OnStart() => _rest = Rect.Position.Y;

    /// <summary>Starts to shake, unless a stronger quake is still going on.</summary>
    /// <param name="strength">How far the ground moves at first, in canvas units.</param>
    public void Begin(float strength)
    {
        if (strength >= _strength * (1 - _time / Seconds)) (_strength, _time) = (strength, 0);
    }

    public void Update(float deltaTime)
    {
        if (_time >= Seconds) return;
        _time = Math.Min(_time + deltaTime, Seconds);
        var left = 1 - _time / Seconds;
        Rect.Position = Rect.Position with { Y = _rest + _strength * left * left * MathF.Sin(_time / Seconds * Waves * MathF.Tau) };
    }
}
