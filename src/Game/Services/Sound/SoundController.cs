using Corvane.Data.Records;
using Corvane.Engine.Frame;
using Corvane.Engine.Sound;
using R3;

namespace Corvane.Services.Sound;

/// <summary>Plays all sounds and music of the game, unless the player has switched them off.</summary>
public sealed class SoundController
{
    private const float SoundFade = 1, MusicFade = 2;

    private sealed record Playing(ESound Sound, Voice Voice);

    private readonly GameLoop _loop;
    private readonly Mixer _mixer;
    private readonly SoundsConfig _config;
    private readonly ApplicationSettingsData _settings;
    private readonly Dictionary<string, Clip> _clips = [];
    private readonly Stack<Voice> _free = [];
    private readonly List<Playing> _playing = [];
    private readonly Dictionary<ESound, double> _lastStarts = [];
    private readonly Dictionary<ESoundGroup, MusicSource> _musics = [];

    /// <summary>Random numbers only for sounds, so that these don't change what else happens by chance in the game.</summary>
    private readonly Random _random = new();

    public SoundController(GameLoop loop, Mixer mixer, SoundsConfig config, ApplicationSettingsData settings)
    {
        (_loop, _mixer, _config, _settings) = (loop, mixer, config, settings);
        loop.Schedule.Add(Phase.Animation, nameof(SoundController), Update);
        loop.Paused.Listen(paused => mixer.Paused = paused);
        settings.MusicEnable.Subscribe(on =>
        {
            foreach (var music in _musics.Values) music.Enabled = on;
        });
    }

    /// <param name="volume">Replaces the sound's own volume.</param>
    /// <param name="delay">Seconds to wait before the sound starts. Replaces the sound's own delay.</param>
    /// <param name="tier">The tier of a tower or the rarity of a card, if the sound has a file for each.</param>
    public void PlaySound(ESound sound, float? volume = null, float? delay = null, int tier = 0) =>
        _loop.Errors.Forget("SoundController -> PlaySound", Play(sound, volume, delay, tier));

    /// <summary>Fades from the current music to that of another group. If that is already playing silently, it goes on from where it is.</summary>
    /// <param name="reset">Whether it starts from the beginning instead.</param>
    public void PlayMusic(ESoundGroup soundGroup, ESound mainSound, bool reset)
    {
        if (_config.GetSoundItem(mainSound) is not { } item) return;
        if (!_musics.TryGetValue(soundGroup, out var music))
            _musics[soundGroup] = music = new(_mixer.OpenVoice(soundGroup.ToString()), _config.Folder) { Enabled = _settings.MusicEnable.Value };
        Activate(item, MusicFade);
        music.Play(item, reset);
    }

    private async Task Play(ESound sound, float? volume, float? delay, int tier)
    {
        if (!_settings.SoundEnable.Value || !_config.HasSound(sound)) return;
        if ((delay ?? _config.GetDelay(sound)) is > 0 and var seconds) await _loop.Waits.Seconds(seconds);
        Start(sound, volume, tier);
    }

    /// <summary>
    /// Starts a sound, unless it has just been started or is heard too often already. The next file is only chosen if the sound is heard:
    /// otherwise, in a hail of hits, the same file could come again and again.
    /// </summary>
    private void Start(ESound sound, float? volume, int tier)
    {
        var now = _loop.Clock.Time;
        if (_lastStarts.TryGetValue(sound, out var last) && now - last < _config.GetDelayBetweenSameSound(sound)) return;
        if (ActiveSoundsCount(sound) >= _config.GetLimitForSound(sound)) return;
        _lastStarts[sound] = now;

        var item = _config.GetSoundItem(sound, tier)!;
        if (!_clips.TryGetValue(item.File, out var clip)) _clips[item.File] = clip = new(Path.Combine(_config.Folder, item.File));
        var group = item.SoundGroup.ToString();
        if (!_free.TryPop(out var voice)) voice = _mixer.OpenVoice(group);
        voice.Group = _mixer[group];
        voice.Volume = volume ?? item.Volume;
        Activate(item, SoundFade);
        voice.Play(clip, item.Pitch.Draw(_random));
        _playing.Add(new(sound, voice));
    }

    private int ActiveSoundsCount(ESound sound)
    {
        var count = 0;
        foreach (var playing in _playing)
            if (playing.Sound == sound) count++;
        return count;
    }

    private void Activate(SoundItemConfig item, float seconds)
    {
        if (item.Snapshot is { } snapshot) _mixer.Reach(_config.GetSnapshot(snapshot), seconds);
    }

    private void Update(float deltaTime)
    {
        _mixer.Update(_loop.Clock.RealDeltaTime);
        for (var i = _playing.Count - 1; i >= 0; i--)
        {
            if (_playing[i].Voice.IsPlaying) continue;
            _free.Push(_playing[i].Voice);
            _playing.RemoveAt(i);
        }
    }
}
