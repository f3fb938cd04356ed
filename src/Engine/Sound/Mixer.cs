namespace Corvane.Engine.Sound;

/// <summary>
/// All voices, in groups whose volumes change over time, so that one piece of music can go while the next one comes.
/// </summary>
public sealed class Mixer(ISpeaker speaker)
{
    private readonly Dictionary<string, MixerGroup> _groups = [];
    private readonly List<Voice> _voices = [];

    public MixerGroup this[string group]
    {
        get
        {
            if (!_groups.TryGetValue(group, out var found)) _groups[group] = found = new();
            return found;
        }
    }

    public bool Paused
    {
        set => speaker.Paused = value;
    }

    public Voice OpenVoice(string group)
    {
        var voice = new Voice(speaker.OpenLine(), this[group]);
        _voices.Add(voice);
        return voice;
    }

    /// <summary>Brings the named groups to their volumes within some seconds; the others stay as they are.</summary>
    public void Reach(IReadOnlyDictionary<string, float> volumes, float seconds)
    {
        foreach (var (group, volume) in volumes) this[group].Reach(volume, seconds);
    }

    public void Update(float seconds)
    {
        foreach (var group in _groups.Values) group.Update(seconds);
        foreach (var voice in _voices) voice.Mix(seconds);
    }
}
