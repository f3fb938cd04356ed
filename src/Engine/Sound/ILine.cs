namespace Corvane.Engine.Sound;

/// <summary>Plays one sound or one piece of music at a time. A new one ends the last.</summary>
public interface ILine
{
    float Volume { set; }

    bool IsPlaying { get; }

    /// <param name="pitch">1 as recorded, 2 an octave higher and twice as fast.</param>
    void Play(Clip clip, float pitch);

    /// <summary>Plays a music file from its start, again and again.</summary>
    void Loop(string file);
}
