namespace Corvane.Engine.Sound;

/// <summary>Plays nothing, for a machine without a sound card. Each sound ends as soon as it starts.</summary>
public sealed class SilentSpeaker : ISpeaker
{
    private sealed class Line : ILine
    {
        public float Volume { set { } }

        public bool IsPlaying => false;

        public void Play(Clip clip, float pitch) { }

        public void Loop(string file) { }
    }

    public bool Paused { set { } }

    public ILine OpenLine() => new Line();

    public void Dispose() { }
}
