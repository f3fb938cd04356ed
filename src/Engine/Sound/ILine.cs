namespace Corvane.Engine.Sound;

/// <summary>Carries one sound or one piece of music at a time; a new one takes the place of the last.</summary>
public interface ILine
{
    float Volume { set; }

    bool IsPlaying { get; }

    /// <param name="pitch">1 as recorded, 2 an octave higher and twice as fast.</param>
    void Play(Clip clip, float pitch);

    /// <summary>Plays a music file from its start, again and again.</summary>
    void Loop(string file);
}
