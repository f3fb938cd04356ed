namespace Corvane.Engine.Sound;

/// <summary>A group of voices with a common volume, which can fade.</summary>
public sealed class MixerGroup
{
    private float _target = 1, _speed;

    public float Volume { get; private set; } = 1;

    internal void Reach(float volume, float seconds) => (_target, _speed) = (volume, Math.Abs(volume - Volume) / seconds);

    internal void Update(float seconds)
    {
        var step = _speed * seconds;
        Volume += Math.Clamp(_target - Volume, -step, step);
    }
}
