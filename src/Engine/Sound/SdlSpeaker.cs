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

    private readonly ILogger _logger;
    private readonly SDL_AudioDeviceID _device;
    private readonly AutoResetEvent _work = new(false);
    private readonly Thread _feeder;
    private volatile SdlLine[] _lines = [];
    private volatile bool _ended;

    private SdlSpeaker(SDL_AudioDeviceID device, ILogger logger)
    {
        (_device, _logger) = (device, logger);
        _feeder = new(Feed) { IsBackground = true, Name = "Sound" };
        _feeder.Start();
    }

    public bool Paused
    {
        set => _ = value ? SDL_PauseAudioDevice(_device) : SDL_ResumeAudioDevice(_device);
    }

    /// <summary>A machine that has nothing to play sounds with gets a silent one.</summary>
    public static ISpeaker Open(ILogger logger)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return new SilentSpeaker();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, SampleFrames);
        var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device != 0) return new SdlSpeaker(device, logger);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return new SilentSpeaker();
    }

    public ILine OpenLine()
    {
        var line = new SdlLine(_device, _work);
        _lines = [.. _lines, line];
        return line;
    }

    public void Dispose()
    {
        _ended = true;
        _work.Set();
        _feeder.Join();
        foreach (var line in _lines) line.Dispose();
        _work.Dispose();
        SDL_CloseAudioDevice(_device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private void Feed()
    {
        while (!_ended)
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
            _work.WaitOne(Rest);
        }
    }
}
