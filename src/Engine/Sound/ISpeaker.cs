namespace Corvane.Engine.Sound;

/// <summary>Where sounds go: the machine's sound card, or what a test puts in its place.</summary>
public interface ISpeaker : IDisposable
{
    /// <summary>While true, everything stands still where it is.</summary>
    bool Paused { set; }

    ILine OpenLine();
}
