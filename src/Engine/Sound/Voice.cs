namespace Corvane.Engine.Sound;

/// <summary>One of the sounds that can be heard at the same time.</summary>
public sealed class Voice
{
    private readonly ILine _line;
    private float _heard = 1;

    internal Voice(ILine line, MixerGroup group) => (_line, Group) = (line, group);

    public MixerGroup Group { get; set; }

    public float Volume { get; set; } = 1;

    public bool IsPlaying => _line.IsPlaying;

    public void Play(Clip clip, float pitch)
    {
        Mix();
        _line.Play(clip, pitch);
    }

    /// <summary>Plays a music file from its start, again and again.</summary>
    public void Loop(string file)
    {
        Mix();
        _line.Loop(file);
    }

    /// <summary>Brings the group's volume to the line.</summary>
    internal void Mix()
    {
        var volume = Volume * Group.Volume;
        if (volume != _heard) _line.Volume = _heard = volume;
    }
}
