namespace Corvane.Engine.Sound;

/// <summary>For a machine without a sound card: the game plays its sounds as ever, and nobody hears them.</summary>
public sealed class SilentSpeaker : ISpeaker
{
    private sealed class Line : ILine
    {
        public float Volume { set { } }

        public void Play(Clip clip, float pitch) { }

        public void Loop(string file) { }

        public void Stop() { }
    }

    public bool Paused { set { } }

    public ILine OpenLine() => new Line();

    public void Dispose() { }
}
