using Corvane.Data.Records;
using Corvane.Engine.Frame;
using Corvane.Engine.Sound;
using R3;

namespace Corvane.Services.Sound;

/// <summary>Everything that is heard in the game is asked for here. The player's switches are followed by themselves.</summary>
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

    /// <summary>Its own, since what is heard must not change what the game draws by chance.</summary>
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

    /// <param name="volume">Instead of the sound's own.</param>
    /// <param name="delay">Seconds to wait first, instead of the sound's own.</param>
    /// <param name="tier">Chooses the note of a sound that rises with a tower's tier or a card's rarity.</param>
    public void PlaySound(ESound sound, float? volume = null, float? delay = null, int tier = 0) =>
        _loop.Errors.Forget("SoundController -> PlaySound", Play(sound, volume, delay, tier));

    /// <summary>Lets a group's music be heard instead of the others'. Music that is already under way goes on where it is.</summary>
    /// <param name="reset">Starts it from the beginning.</param>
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
    /// The files of one sound share its limits. Only those that are heard take turns: else, in a hail of hits, one would come again and
    /// again.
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
