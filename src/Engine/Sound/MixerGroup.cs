namespace Corvane.Engine.Sound;

/// <summary>Voices that grow louder and softer together.</summary>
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
