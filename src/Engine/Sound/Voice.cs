namespace Corvane.Engine.Sound;

/// <summary>Plays one sound at a time, at its own volume and that of its group.</summary>
public sealed class Voice
{
    /// <summary>How many seconds it takes to get from silence to full volume. If it were faster, the change would be heard as a click.</summary>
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

    /// <summary>Brings the line's volume nearer to that of the voice and its group.</summary>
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
