using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Corvane.Engine.Sound;

/// <summary>The game says what to play; the speaker's thread decodes it and feeds the line.</summary>
internal sealed unsafe class SdlLine : ILine, IDisposable
{
    /// <summary>How much decoded music waits in the line: enough for a busy machine.</summary>
    private const float SecondsAhead = 0.5f;

    private readonly SDL_AudioStream* _stream;
    private readonly AutoResetEvent _work;
    private readonly Lock _lock = new();
    private readonly float[] _decoded = new float[4096];
    private (Clip Clip, float Pitch)? _clip;
    private string? _file;
    private VorbisReader? _music;

    public SdlLine(SDL_AudioDeviceID device, AutoResetEvent work)
    {
        _work = work;
        var any = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = 44100 };
        _stream = SDL_CreateAudioStream(&any, null);
        if (_stream == null || !SDL_BindAudioStream(device, _stream)) throw new InvalidOperationException("No sound line: " + SDL_GetError());
    }

    public float Volume
    {
        set => SDL_SetAudioStreamGain(_stream, value);
    }

    public void Play(Clip clip, float pitch) => Replace((clip, pitch), null);

    public void Loop(string file) => Replace(null, file);

    public void Stop() => Replace(null, null);

    /// <summary>Decodes a clip, or a little more of the music. False when there is nothing to do now.</summary>
    public bool Feed()
    {
        lock (_lock)
        {
            if (_clip is { } next) Feed(next.Clip, next.Pitch);
            return _file is not null && FeedMusic(_music ??= Open(_file));
        }
    }

    public void Dispose()
    {
        Stop();
        SDL_DestroyAudioStream(_stream);
    }

    private void Replace((Clip, float)? clip, string? file)
    {
        lock (_lock)
        {
            SDL_ClearAudioStream(_stream);
            _music?.Dispose();
            (_clip, _file, _music) = (clip, file, null);
        }
        _work.Set();
    }

    private void Feed(Clip clip, float pitch)
    {
        _clip = null;
        Expect(SDL_AUDIO_S16, 1, clip.SampleRate, pitch);
        fixed (short* samples = clip.Samples) SDL_PutAudioStreamData(_stream, (nint)samples, clip.Samples.Length * sizeof(short));
        SDL_FlushAudioStream(_stream);
    }

    private VorbisReader Open(string file)
    {
        var music = new VorbisReader(file);
        Expect(SDL_AUDIO_F32, music.Channels, music.SampleRate, 1);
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

    private void Expect(SDL_AudioFormat format, int channels, int sampleRate, float pitch)
    {
        var source = new SDL_AudioSpec { format = format, channels = channels, freq = sampleRate };
        SDL_SetAudioStreamFormat(_stream, &source, null);
        SDL_SetAudioStreamFrequencyRatio(_stream, pitch);
    }
}
