using SDL;
using static SDL.SDL3;

namespace Corvane.Engine.Sound;

/// <summary>The machine's sound card, which mixes all lines by itself. Everything is decoded on a thread beside the game.</summary>
public sealed unsafe class SdlSpeaker : ISpeaker
{
    /// <summary>How much is mixed at a time. The usual 1024 keep a click waiting for twice as long.</summary>
    private const string SampleFrames = "512";

    /// <summary>Music waits for more at least so often.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromMilliseconds(50);

    /// <summary>The loudest moments, a boss over a full board, add up to a little more than a sound card can play.</summary>
    private const float Loudest = 0.8f;

    /// <summary>A pause comes and goes in some of these. Cut off at once, music clicks.</summary>
    private static readonly TimeSpan FadeStep = TimeSpan.FromMilliseconds(10);

    /// <summary>Whoever asks for a missing sound card more often fills the terminal: some systems write down each time.</summary>
    private static readonly TimeSpan Retry = TimeSpan.FromSeconds(1);

    private readonly ILogger _logger;
    private readonly Lock _connecting = new();
    private readonly AutoResetEvent _work = new(false);
    private readonly Thread _feeder;
    private volatile SdlLine[] _lines = [];
    private volatile bool _paused, _ended;
    private SDL_AudioDeviceID _device;
    private float _volume = Loudest;

    private SdlSpeaker(SDL_AudioDeviceID device, ILogger logger)
    {
        (_device, _logger) = (device, logger);
        SDL_SetAudioDeviceGain(device, Loudest);
        _feeder = new(Feed) { IsBackground = true, Name = "Sound" };
        _feeder.Start();
    }

    public bool Paused
    {
        set
        {
            _paused = value;
            _work.Set();
        }
    }

    /// <summary>A machine that has nothing to play sounds with gets a silent one.</summary>
    public static ISpeaker Open(ILogger logger)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return new SilentSpeaker();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, SampleFrames);
        var device = OpenDevice();
        if (device != 0) return new SdlSpeaker(device, logger);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return new SilentSpeaker();
    }

    public ILine OpenLine()
    {
        var line = new SdlLine(_work);
        lock (_connecting)
        {
            line.Connect(_device);
            _lines = [.. _lines, line];
        }
        return line;
    }

    public void Dispose()
    {
        _paused = _ended = true;
        _work.Set();
        _feeder.Join();
        foreach (var line in _lines) line.Dispose();
        _work.Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private static SDL_AudioDeviceID OpenDevice() => SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);

    private void Feed()
    {
        while (!_ended || _volume > 0)
        {
            foreach (var line in _lines)
            {
                try
                {
                    while (line.Feed() && !_ended) { }
                }
                catch (Exception exception)
                {
                    line.Stop();
                    _logger.PrintError($"Sound -> {exception.Message}");
                }
            }
            _work.WaitOne(Fade() ? FadeStep : _paused ? Timeout.InfiniteTimeSpan : _device == 0 ? Retry : Rest);
        }
    }

    /// <summary>False when there is nothing more to fade.</summary>
    private bool Fade()
    {
        var volume = _volume + Math.Clamp((_paused ? 0 : Loudest) - _volume, -0.1f, 0.1f);
        if (volume == _volume) return false;
        if (_volume == 0 && !TryConnect()) return false;
        SDL_SetAudioDeviceGain(_device, _volume = volume);
        if (volume == 0) Disconnect();
        return true;
    }

    /// <summary>Headphones may have been unplugged meanwhile: then it is tried again until there is something to play on.</summary>
    private bool TryConnect()
    {
        lock (_connecting)
        {
            _device = OpenDevice();
            if (_device == 0) return false;
            SDL_SetAudioDeviceGain(_device, 0);
            foreach (var line in _lines) line.Connect(_device);
            return true;
        }
    }

    /// <summary>An open device is at work though it plays nothing, and some systems never fall asleep then.</summary>
    private void Disconnect()
    {
        lock (_connecting)
        {
            SDL_CloseAudioDevice(_device);
            _device = 0;
        }
    }
}
