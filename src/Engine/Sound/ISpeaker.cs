namespace Corvane.Engine.Sound;

/// <summary>An output for sounds: the sound card, or a silent substitute.</summary>
public interface ISpeaker : IDisposable
{
    /// <summary>Pauses all sounds, or lets them go on.</summary>
    bool Paused { set; }

    /// <summary>Opens a line. The sounds of all lines are heard together.</summary>
    ILine OpenLine();
}
