using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Corvane.Engine.Platform;

/// <summary>The loop of a window: reports input to the game and shows a new frame, 60 times a second.</summary>
internal sealed unsafe class WindowLoop
{
    private const int RestMilliseconds = 1000;

    private const SDL_WindowFlags OutOfSight = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    /// <summary>
    /// After how long at a new size of the window the game prepares its images for it, and after how long the size is used even if they
    /// aren't ready.
    /// </summary>
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(0.2), Longest = TimeSpan.FromSeconds(2);

    /// <summary>
    /// If a frame takes this long, the computer has slept. The game is then paused until there is input, as the player may first have to
    /// type his password.
    /// </summary>
    private static readonly TimeSpan Sleep = TimeSpan.FromSeconds(10);

    private readonly SDL_Window* _window;
    private readonly WindowCanvas _canvas;
    private readonly IWindowClient _client;
    private readonly ILogger _logger;
    private long _lastFrame = Stopwatch.GetTimestamp();
    private long? _resized;
    private bool _isWatched = true, _closing, _isFlashing, _isUncovered, _isPaced;

    public WindowLoop(SDL_Window* window, WindowCanvas canvas, IWindowClient client, ILogger logger)
    {
        _window = window;
        (_canvas, _client, _logger) = (canvas, client, logger);
        _client.Resize(canvas.Surface.Width, canvas.Surface.Height);
    }

    private bool IsInSight => (SDL_GetWindowFlags(_window) & OutOfSight) == 0;

    /// <summary>Runs the loop until the window is closed.</summary>
    /// <param name="pacer">Limits the frame rate. If null, frames follow each other at once, and each counts as a sixtieth of a second.</param>
    public void Run(FramePacer? pacer)
    {
        _isPaced = pacer is not null;
        var self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
        for (var isFirst = true; HandleEvents(); isFirst = false)
        {
            // A clock that measures time may stand still while the computer sleeps, so this is the time of day.
            var began = DateTime.UtcNow;
            Frame();
            if (isFirst) _logger.Print($"window open: {_canvas.Surface.Width} x {_canvas.Surface.Height}, {_canvas.Name}");
            pacer?.Wait();
            if (_isPaced && DateTime.UtcNow - began > Sleep) WaitForHand();
        }
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        self.Free();
    }

    /// <summary>
    /// Runs a frame when the system asks for one while the player drags the window or its edge. Some systems block the loop until he lets
    /// go, and the game would stand still.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint self, SDL_Event* next)
    {
        if (next->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && next->window.data1 == 1)
        {
            var loop = (WindowLoop)GCHandle.FromIntPtr(self).Target!;
            loop.SetWatched(loop.IsInSight);
            loop.FollowWindow();
            loop.Frame();
        }
        return true;
    }

    private void Frame()
    {
        var now = Stopwatch.GetTimestamp();
        _client.Step(_isPaced ? (float)Stopwatch.GetElapsedTime(_lastFrame, now).TotalSeconds : 1 / 60f);
        _lastFrame = now;
        if (_client.WantsText != SDL_TextInputActive(_window))
        {
            if (_client.WantsText) SDL_StartTextInput(_window);
            else SDL_StopTextInput(_window);
        }

        if (_resized is { } resized && Stopwatch.GetElapsedTime(resized) is var rested && rested > Rest
            && (_client.Prepare(_canvas.WindowSize.Width, _canvas.WindowSize.Height) || rested > Longest))
        {
            _canvas.TakeWindowSize();
            _client.Resize(_canvas.Surface.Width, _canvas.Surface.Height);
            _resized = null;
        }
        Draw();
        _canvas.GiveBack();
        ImageMemory.GiveBack();
    }

    private void Draw()
    {
        if (_client.Draw(_canvas.Surface, !_isUncovered && _canvas.HoldsLastFrame)) _canvas.Present();
        _isUncovered = false;
    }

    /// <summary>Handles all events. While the game is paused, this waits until the player is back.</summary>
    /// <returns>False if the player has closed the window.</returns>
    private bool HandleEvents()
    {
        do
        {
            HandleWaiting();
            if (!_closing && !_isWatched && !SDL_WaitEventTimeout(null, RestMilliseconds)) LetRest();
        }
        while (!_closing && !_isWatched);

        if (!_closing) return true;
        if (_isWatched) _client.Pause(true);
        _client.Close();
        return false;
    }

    private void WaitForHand()
    {
        // Input from before the computer slept doesn't count.
        SDL_PumpEvents();
        SDL_FlushEvents((uint)SDL_EventType.SDL_EVENT_KEY_DOWN, (uint)SDL_EventType.SDL_EVENT_MOUSE_WHEEL);
        HandleWaiting();
        SetWatched(false);
    }

    private void SetWatched(bool isWatched)
    {
        if (isWatched == _isWatched) return;
        (_isWatched, _isFlashing) = (isWatched, false);
        // While the game is played, the screen stays on, even if there is no input.
        if (isWatched) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
        _client.Pause(!isWatched);
    }

    private void LetRest()
    {
        _client.Rest();
        if (_client.WantsAttention == _isFlashing) return;
        _isFlashing = !_isFlashing;
        SDL_FlashWindow(_window, _isFlashing ? SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED : SDL_FlashOperation.SDL_FLASH_CANCEL);
    }

    private void HandleWaiting()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next)) Handle(next);
    }

    private void Handle(in SDL_Event next)
    {
        // If the window is in sight, any input ends the pause.
        if (next.Type is SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN
            or SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN
            or SDL_EventType.SDL_EVENT_MOUSE_MOTION or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_KEY_DOWN)
            SetWatched(IsInSight);
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                _closing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                _isUncovered = true;
                // In a pause, no frame follows that would draw the window.
                if (!_isWatched) Draw();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                FollowWindow();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                _client.PointerDown(ToSurface(next.button.x, next.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                _client.PointerUp(ToSurface(next.button.x, next.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                _client.PointerMove(ToSurface(next.motion.x, next.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                _client.Wheel(ToSurface(next.wheel.mouse_x, next.wheel.mouse_y), next.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !next.key.repeat || next.key.key == SDL_Keycode.SDLK_BACKSPACE:
                _client.KeyDown(ToKey(next.key.key, next.key.mod));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                _client.TextTyped(next.text.GetText() ?? "");
                break;
        }
    }

    private void FollowWindow()
    {
        if (!_canvas.Follow(_window)) return;
        (_resized, _isUncovered) = (Stopwatch.GetTimestamp(), true);
    }

    /// <summary>
    /// Converts a position of the mouse to pixels of the surface. The system reports it in units of the screen, which may be several pixels
    /// long.
    /// </summary>
    private Vector2 ToSurface(float x, float y) => _canvas.ToSurface(new Vector2(x, y) * SDL_GetWindowPixelDensity(_window));

    private static Key ToKey(SDL_Keycode key, SDL_Keymod held) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_A when (held & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 => Key.SelectAll,
        SDL_Keycode.SDLK_F1 => Key.F1,
        SDL_Keycode.SDLK_F12 => Key.F12,
        _ => Key.Other,
    };
}
