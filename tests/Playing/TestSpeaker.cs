using Corvane.Engine.Sound;

namespace Corvane.Tests.Playing;

/// <summary>A silent speaker that records which sounds and music the game plays.</summary>
public sealed class TestSpeaker : ISpeaker
{
    public sealed class Line : ILine
    {
        public float Volume { get; set; } = 1;

        public bool IsPlaying { get; private set; }

        public Clip? Clip { get; private set; }

        public string? Music { get; private set; }

        public int Starts { get; private set; }

        public void Play(Clip clip, float pitch) => (IsPlaying, Clip, Music, Starts) = (true, clip, null, Starts + 1);

        public void Loop(string file) => (IsPlaying, Clip, Music, Starts) = (true, null, Path.GetFileName(file), Starts + 1);

        /// <summary>Ends the sound, as if it had been played to its end.</summary>
        public void End() => IsPlaying = false;
    }

    public bool Paused { get; set; }

    public List<Line> Lines { get; } = [];

    /// <summary>The file names of the music that plays now and isn't turned down to 0.</summary>
    public IEnumerable<string> Heard => Lines.Where(line => line is { IsPlaying: true, Music: not null, Volume: > 0 }).Select(line => line.Music!);

    public ILine OpenLine()
    {
        Lines.Add(new());
        return Lines[^1];
    }

    public void Dispose() { }
}
