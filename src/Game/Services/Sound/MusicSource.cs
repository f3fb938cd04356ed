using Corvane.Engine.Sound;

namespace Corvane.Services.Sound;

/// <summary>Plays the music of one group, again and again. The current snapshot and the player's settings decide whether it is heard.</summary>
internal sealed class MusicSource(Voice voice, string folder)
{
    private bool _enabled = true;
    private float _volume;

    /// <summary>
    /// Whether the player has switched the music on. If not, it goes on silently, so that he hears it at once when he switches it on.
    /// </summary>
    public bool Enabled
    {
        set
        {
            _enabled = value;
            SetVolume();
        }
    }

    /// <summary>Starts the music. If it is already playing, that only happens if <paramref name="reset"/> is true.</summary>
    public void Play(SoundItemConfig item, bool reset)
    {
        if (voice.IsPlaying && !reset) return;
        _volume = item.Volume;
        SetVolume();
        voice.Loop(Path.Combine(folder, item.File));
    }

    private void SetVolume() => voice.Volume = _enabled ? _volume : 0;
}
