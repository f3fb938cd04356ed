using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Corvane.Engine.Platform;

/// <summary>The game's window.</summary>
public sealed unsafe class Window : IDisposable
{
    private const SDL_WindowFlags Look =
        SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    private const SDL_WindowFlags NotOwnSize =
        SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED;

    private readonly ILogger _logger;
    private readonly bool _paced;
    private readonly SDL_Window* _window;
    private readonly WindowCanvas _canvas;

    public Window(WindowSettings settings, ILogger logger)
    {
        (_paced, _logger) = (!settings.Unpaced, logger);
        SDL_SetAppMetadata(settings.Title, (Utf8String)null, (Utf8String)null);
        // Otherwise, every click arrives twice with some window managers.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        if (settings.Offscreen) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen,dummy");
        // On Wayland, a window isn't told that it is minimised: the battle would go on, and be lost.
        else if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland,kmsdrm");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException("There is no display: " + SDL_GetError());
        if (SDL_GetCurrentVideoDriver() == "x11") X11Errors.Forgive();

        var (width, height) = settings.Size ?? SuitableSize(settings.LastSize);
        GlCanvas.Prepare();
        _window = SDL_CreateWindow(settings.Title, width, height, Look | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        var canvas = _window == null ? null : GlCanvas.TryCreate(_window, _paced);
        if (canvas is null)
        {
            if (_window != null) SDL_DestroyWindow(_window);
            _window = SDL_CreateWindow(settings.Title, width, height, Look);
            if (_window == null) throw new InvalidOperationException("No window can be opened: " + SDL_GetError());
        }
        _canvas = canvas ?? (WindowCanvas)new RasterCanvas(_window, _paced);
        // Not earlier: creating the canvas may create the window again, which would lose the position that the window manager has chosen.
        SDL_ShowWindow(_window);
        _canvas.Follow(_window);
        _canvas.TakeWindowSize();
        _canvas.Surface.Canvas.Clear(settings.Ground);
        _canvas.Present();
        SDL_SetWindowMinimumSize(_window, 225, 400);
        if (settings.Icon is { } icon) SetIcon(icon);
    }

    /// <summary>The name of what draws the frames, such as OpenGL and the graphics card.</summary>
    public string Graphics => _canvas.Name;

    /// <summary>
    /// The size that the player has given the window, in units of the screen. Null while it fills the screen, or is minimised: then nothing
    /// tells whether it filled the screen before.
    /// </summary>
    public (int Width, int Height)? Size
    {
        get
        {
            if ((SDL_GetWindowFlags(_window) & NotOwnSize) != 0) return null;
            int width, height;
            return SDL_GetWindowSize(_window, &width, &height) ? (width, height) : null;
        }
    }

    /// <summary>Closes the window as its close button does. Can be called on any thread.</summary>
    public static void Close()
    {
        var quit = new SDL_Event { quit = { type = SDL_EventType.SDL_EVENT_QUIT } };
        SDL_PushEvent(&quit);
    }

    /// <summary>Shows an error in a message box of the system, if the game itself can't show it.</summary>
    public static void ShowMessage(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>Opens a web page in the player's browser.</summary>
    public static void OpenPage(Uri address) => SDL_OpenURL(address.AbsoluteUri);

    /// <summary>Runs the game until the window is closed.</summary>
    public void Run(IWindowClient client) => new WindowLoop(_window, _canvas, client, _logger).Run(_paced ? new FramePacer() : null);

    public void Hide() => SDL_HideWindow(_window);

    public void Dispose()
    {
        _canvas.Dispose();
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>
    /// The size of a new window: the last one if it fits the screen. Otherwise half of the canvas's units, scaled as the screen scales
    /// everything else, but never larger than the screen.
    /// </summary>
    private static (int Width, int Height) SuitableSize((int Width, int Height)? last)
    {
        var (width, height) = (540, 960);
        var screen = SDL_GetPrimaryDisplay();
        var scale = SDL_GetDisplayContentScale(screen);
        if (scale <= 0) scale = 1;
        SDL_Rect free;
        if (SDL_GetDisplayUsableBounds(screen, &free))
        {
            if (last is { } size && size.Width <= free.w && size.Height <= free.h) return size;
            scale = Math.Min(scale, Math.Min(free.w * 0.95f / width, free.h * 0.92f / height));
        }
        return ((int)(width * scale), (int)(height * scale));
    }

    private void SetIcon(string file)
    {
        using var picture = SKBitmap.Decode(file);
        if (picture?.ColorType != SKColorType.Bgra8888) return;
        var surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }
}
