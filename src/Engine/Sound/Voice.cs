namespace Corvane.Engine.Sound;

/// <summary>One of the sounds that can be heard at the same time.</summary>
public sealed class Voice
{
    /// <summary>From silence to full volume: any faster, a switch is heard as a click.</summary>
    private const float FadeSeconds = 0.2f;

    private readonly ILine _line;
    private float _heard = 1;

    internal Voice(ILine line, MixerGroup group) => (_line, Group) = (line, group);

    public MixerGroup Group { get; set; }

    public float Volume { get; set; } = 1;

    public bool IsPlaying => _line.IsPlaying;

    public void Play(Clip clip, float pitch)
    {
        Hear(Volume * Group.Volume);
        _line.Play(clip, pitch);
    }

    /// <summary>Plays a music file from its start, again and again.</summary>
    public void Loop(string file)
    {
        Hear(Volume * Group.Volume);
        _line.Loop(file);
    }

    /// <summary>Brings the group's volume to the line.</summary>
    internal void Mix(float seconds)
    {
        var step = seconds / FadeSeconds;
        Hear(_heard + Math.Clamp(Volume * Group.Volume - _heard, -step, step));
    }

    private void Hear(float volume)
    {
        if (volume != _heard) _line.Volume = _heard = volume;
    }
}
