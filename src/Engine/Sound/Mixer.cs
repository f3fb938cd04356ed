namespace Corvane.Engine.Sound;

/// <summary>
/// All voices that play sounds, in groups. Each group has a volume that can fade, so that one piece of music ends while the next one
/// begins.
/// </summary>
public sealed class Mixer(ISpeaker speaker)
{
    private readonly Dictionary<string, MixerGroup> _groups = [];
    private readonly List<Voice> _voices = [];

    /// <summary>The group with this name. It is created when it is first asked for.</summary>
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

    /// <summary>Fades the volumes of the named groups to these values, within some seconds. The other groups stay as they are.</summary>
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
