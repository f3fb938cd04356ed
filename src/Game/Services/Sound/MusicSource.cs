using Corvane.Engine.Sound;

namespace Corvane.Services.Sound;

/// <summary>The music of one group. It loops for ever; whether it is heard is up to the snapshots and the player's switch.</summary>
internal sealed class MusicSource(Voice voice, string folder)
{
    private bool _enabled = true;
    private float _volume;

    /// <summary>Switched off, the music goes on unheard, so that it is there at once when it is switched on again.</summary>
    public bool Enabled
    {
        set
        {
            _enabled = value;
            SetVolume();
        }
    }

    public void Play(SoundItemConfig item, bool reset)
    {
        if (voice.IsPlaying && !reset) return;
        _volume = item.Volume;
        SetVolume();
        voice.Loop(Path.Combine(folder, item.File));
    }

    private void SetVolume() => voice.Volume = _enabled ? _volume : 0;
}
