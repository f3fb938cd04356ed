namespace Corvane.Engine.Sound;

/// <summary>One of the sounds that can be heard at the same time.</summary>
public sealed class Voice
{
    private readonly ILine _line;
    private float _left, _heard = 1;

    internal Voice(ILine line, MixerGroup group) => (_line, Group) = (line, group);

    public MixerGroup Group { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>Counted in the game's own time, so that it does not depend on the machine's sound card.</summary>
    public bool IsPlaying => _left > 0;

    public void Play(Clip clip, float pitch)
    {
        Mix();
        _left = clip.Length / pitch;
        _line.Play(clip, pitch);
    }

    /// <summary>Plays a music file from its start, again and again.</summary>
    public void Loop(string file)
    {
        Mix();
        _left = float.PositiveInfinity;
        _line.Loop(file);
    }

    public void Stop()
    {
        _left = 0;
        _line.Stop();
    }

    internal void Update(float seconds)
    {
        _left -= seconds;
        Mix();
    }

    private void Mix()
    {
        var volume = Volume * Group.Volume;
        if (volume != _heard) _line.Volume = _heard = volume;
    }
}
