using SDL;
using static SDL.SDL3;

namespace Corvane.Engine.Sound;

/// <summary>Plays sounds on the sound card. They are decoded on a thread of their own.</summary>
public sealed unsafe class SdlSpeaker : ISpeaker
{
    /// <summary>How many samples are mixed at a time. With the usual 1024, a click would be heard twice as late.</summary>
    private const string SampleFrames = "512";

    /// <summary>How long the thread waits at most before it decodes more music.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromMilliseconds(50);

    /// <summary>
    /// The highest volume. At 1, the loudest moments, such as a boss over a full board, would be a little too loud for a sound card.
    /// </summary>
    private const float Loudest = 0.8f;

    /// <summary>The time between two steps in which the volume fades at the start and end of a pause. Without the fade, music clicks.</summary>
    private static readonly TimeSpan FadeStep = TimeSpan.FromMilliseconds(10);

    /// <summary>The time between two attempts to find a missing sound card. Some systems write each attempt to the terminal.</summary>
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

    /// <summary>Opens the sound card. If there is none, returns a <see cref="SilentSpeaker"/>.</summary>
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

    /// <summary>Brings the volume a step nearer to silence in a pause, or to <see cref="Loudest"/> otherwise.</summary>
    /// <returns>False if there was nothing to fade.</returns>
    private bool Fade()
    {
        var volume = _volume + Math.Clamp((_paused ? 0 : Loudest) - _volume, -0.1f, 0.1f);
        if (volume == _volume) return false;
        if (_volume == 0 && !TryConnect()) return false;
        SDL_SetAudioDeviceGain(_device, _volume = volume);
        if (volume == 0) Disconnect();
        return true;
    }

    /// <summary>
    /// Opens the sound card after a pause. If it is missing, for example since headphones were unplugged, this is tried again later.
    /// </summary>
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

    /// <summary>Closes the sound card during a pause. Some computers never go to sleep while it is open.</summary>
    private void Disconnect()
    {
        lock (_connecting)
        {
            SDL_CloseAudioDevice(_device);
            _device = 0;
        }
    }
}
