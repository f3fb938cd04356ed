using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Corvane.Engine.Sound;

/// <summary>A line of the <see cref="SdlSpeaker"/>. The game only sets what is played, and the speaker's thread decodes it.</summary>
internal sealed unsafe class SdlLine : ILine, IDisposable
{
    /// <summary>How many seconds of music are decoded in advance, so that it doesn't break off on a busy machine.</summary>
    private const float SecondsAhead = 0.5f;

    private readonly SDL_AudioStream* _stream;
    private readonly AutoResetEvent _work;
    private readonly Lock _lock = new();
    private readonly float[] _decoded = new float[4096];
    private volatile Clip? _clip;
    private float _pitch;
    private volatile string? _file;
    private VorbisReader? _music;

    public SdlLine(AutoResetEvent work)
    {
        _work = work;
        var any = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = 44100 };
        _stream = SDL_CreateAudioStream(&any, null);
        if (_stream == null) throw new InvalidOperationException("No sound line: " + SDL_GetError());
    }

    public float Volume
    {
        set => SDL_SetAudioStreamGain(_stream, value);
    }

    public bool IsPlaying => _clip is not null || _file is not null || SDL_GetAudioStreamQueued(_stream) > 0;

    public void Play(Clip clip, float pitch) => Replace(clip, pitch, null);

    public void Loop(string file) => Replace(null, 1, file);

    public void Stop() => Replace(null, 1, null);

    public void Connect(SDL_AudioDeviceID device) => SDL_BindAudioStream(device, _stream);

    /// <summary>Decodes the clip, or a little more of the music.</summary>
    /// <returns>False if there is nothing more to decode at the moment.</returns>
    public bool Feed()
    {
        // The clip is decoded before the lock, as the game may be waiting for that.
        _ = _clip?.Sound;
        lock (_lock)
        {
            if (_clip is { } clip) Feed(clip.Sound);
            return _file is { } file && FeedMusic(_music ??= Open(file));
        }
    }

    public void Dispose()
    {
        Stop();
        SDL_DestroyAudioStream(_stream);
    }

    private void Replace(Clip? clip, float pitch, string? file)
    {
        lock (_lock)
        {
            SDL_ClearAudioStream(_stream);
            _music?.Dispose();
            (_clip, _pitch, _file, _music) = (clip, pitch, file, null);
        }
        _work.Set();
    }

    private void Feed(Clip.Recording sound)
    {
        Expect(SDL_AUDIO_S16, 1, sound.SampleRate);
        fixed (short* samples = sound.Samples) SDL_PutAudioStreamData(_stream, (nint)samples, sound.Samples.Length * sizeof(short));
        SDL_FlushAudioStream(_stream);
        _clip = null;
    }

    private VorbisReader Open(string file)
    {
        var music = new VorbisReader(file);
        Expect(SDL_AUDIO_F32, music.Channels, music.SampleRate);
        return music;
    }

    private bool FeedMusic(VorbisReader music)
    {
        var second = music.SampleRate * music.Channels * sizeof(float);
        if (SDL_GetAudioStreamQueued(_stream) > second * SecondsAhead) return false;

        var count = music.ReadSamples(_decoded, 0, _decoded.Length);
        fixed (float* samples = _decoded) SDL_PutAudioStreamData(_stream, (nint)samples, count * sizeof(float));
        if (count == 0) music.SeekTo(0);
        return true;
    }

    private void Expect(SDL_AudioFormat format, int channels, int sampleRate)
    {
        var source = new SDL_AudioSpec { format = format, channels = channels, freq = sampleRate };
        SDL_SetAudioStreamFormat(_stream, &source, null);
        SDL_SetAudioStreamFrequencyRatio(_stream, _pitch);
    }
}
