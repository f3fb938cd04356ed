using System.Diagnostics;
using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Corvane.Engine.Platform;

/// <summary>The game's window: tells its client what the player does, sixty times a second asks it for a frame, and shows that.</summary>
public sealed unsafe class Window : IDisposable
{
    private const SDL_WindowFlags Look = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
    private const SDL_WindowFlags OutOfSight = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    /// <summary>How long a new size must hold before the game draws at it.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(0.2);

    private readonly ILogger _logger;
    private readonly bool _unpaced;
    private readonly SDL_Window* _window;
    private readonly WindowCanvas _canvas;
    private long? _resized;
    private bool _visible = true, _closing;

    public Window(WindowSettings settings, ILogger logger)
    {
        (_logger, _unpaced) = (logger, settings.Unpaced);
        SDL_SetAppMetadata(settings.Title, (Utf8String)null, (Utf8String)null);
        // Else every click arrives twice under some window managers.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        if (settings.Offscreen) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen,dummy");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException("There is no display: " + SDL_GetError());

        var (width, height) = settings.Size ?? SuitableSize();
        GlCanvas.Prepare();
        _window = SDL_CreateWindow(settings.Title, width, height, Look | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        var canvas = _window == null ? null : GlCanvas.TryCreate(_window, !_unpaced);
        if (canvas is null)
        {
            if (_window != null) SDL_DestroyWindow(_window);
            _window = SDL_CreateWindow(settings.Title, width, height, Look);
            if (_window == null) throw new InvalidOperationException("No window can be opened: " + SDL_GetError());
        }
        _canvas = canvas ?? (WindowCanvas)new RasterCanvas(_window, !_unpaced);
        SDL_SetWindowMinimumSize(_window, 270, 480);
        if (settings.Icon is { } icon) SetIcon(icon);
        FollowWindow();
        _canvas.Settle();
        _resized = null;
    }

    /// <summary>Does what the close button does, from any thread.</summary>
    public static void Close()
    {
        var quit = new SDL_Event { quit = { type = SDL_EventType.SDL_EVENT_QUIT } };
        SDL_PushEvent(&quit);
    }

    /// <summary>Plays until the window is closed.</summary>
    public void Run(IWindowClient client)
    {
        client.Resize(_canvas.Surface.Width, _canvas.Surface.Height);
        var pacer = new FramePacer();
        var last = Stopwatch.GetTimestamp();
        for (var frame = 1L; HandleEvents(client); frame++)
        {
            var now = Stopwatch.GetTimestamp();
            client.Step((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;

            if (_resized is { } resized && Stopwatch.GetElapsedTime(resized) > Rest)
            {
                _canvas.Settle();
                client.Resize(_canvas.Surface.Width, _canvas.Surface.Height);
                _resized = null;
            }
            client.Draw(_canvas.Surface);
            _canvas.Present();
            if (frame == 1) _logger.Print($"window open: {_canvas.Surface.Width} x {_canvas.Surface.Height}, {_canvas.Name}");
            if (!_unpaced) pacer.Wait();
        }
    }

    public void Dispose()
    {
        _canvas.Dispose();
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Half the canvas, larger on a screen that shows everything larger, never higher than the screen.</summary>
    private static (int Width, int Height) SuitableSize()
    {
        const int width = 540, height = 960;
        var screen = SDL_GetPrimaryDisplay();
        var scale = SDL_GetDisplayContentScale(screen);
        if (scale <= 0) scale = 1;
        SDL_Rect free;
        if (SDL_GetDisplayUsableBounds(screen, &free)) scale = Math.Min(scale, Math.Min(free.w * 0.95f / width, free.h * 0.92f / height));
        return ((int)(width * scale), (int)(height * scale));
    }

    /// <summary>False when the player closed the window. Sleeps while it is out of sight: the game stands still then.</summary>
    private bool HandleEvents(IWindowClient client)
    {
        do
        {
            SDL_Event next;
            while (SDL_PollEvent(&next)) Handle(next, client);
            if (!_closing && !_visible) SDL_WaitEvent(null);
        }
        while (!_closing && !_visible);

        if (!_closing) return true;
        if (_visible) client.Pause(true);
        client.Close();
        return false;
    }

    private void Handle(in SDL_Event next, IWindowClient client)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                _closing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                FollowWindow();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN
                or SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                var visible = (SDL_GetWindowFlags(_window) & OutOfSight) == 0;
                if (visible == _visible) break;
                _visible = visible;
                client.Pause(!visible);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                client.PointerDown(ToSurface(next.button.x, next.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                client.PointerUp(ToSurface(next.button.x, next.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                client.PointerMove(ToSurface(next.motion.x, next.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                client.Wheel(ToSurface(next.wheel.mouse_x, next.wheel.mouse_y), next.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !next.key.repeat:
                client.KeyDown(ToKey(next.key.key));
                break;
        }
    }

    private void SetIcon(string file)
    {
        using var picture = SKBitmap.Decode(file);
        if (picture?.ColorType != SKColorType.Bgra8888) return;
        var surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    private void FollowWindow()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        if (width < 1 || height < 1 || _canvas.Window == (width, height)) return;
        _canvas.Follow(width, height);
        _resized = Stopwatch.GetTimestamp();
    }

    /// <summary>The mouse is told in units of the screen, which may hold several pixels.</summary>
    private Vector2 ToSurface(float x, float y) => _canvas.ToSurface(new Vector2(x, y) * SDL_GetWindowPixelDensity(_window));

    private static Key ToKey(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_F1 => Key.F1,
        SDL_Keycode.SDLK_F12 => Key.F12,
        _ => Key.Other,
    };
}
