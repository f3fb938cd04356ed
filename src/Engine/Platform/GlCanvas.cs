using System.Runtime.InteropServices;
using Corvane.Engine.Drawing;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Corvane.Engine.Platform;

/// <summary>The canvas of a window with OpenGL. Frames are drawn straight into the window's frame buffer.</summary>
internal sealed unsafe class GlCanvas : WindowCanvas
{
    private const uint Rgba8 = 0x8058, Renderer = 0x1F01;

    /// <summary>How long Skia keeps the memory of freed images, in case that a new one has the same size. Most often, none comes.</summary>
    private const int KeptMilliseconds = 100;

    /// <summary>How many different marks there are: more than a window has frame buffers. See <see cref="_mark"/>.</summary>
    private const uint Marks = 8;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly GRContext _gpu;
    private readonly bool _paced;
    private GRBackendRenderTarget? _target;
    private SKSurface? _screen, _held;
    private Surface? _surface;

    /// <summary>
    /// The colour of the pixel in the lower left corner. It is as good as black, but different in successive frames, and so tells which
    /// frame a buffer holds. It is in this corner since OpenGL counts from there: if the window has just become smaller, some drivers crash
    /// when a pixel outside of it is read.
    /// </summary>
    private uint _mark;
    private bool _isDrawn;

    private GlCanvas(SDL_Window* window, SDL_GLContextState* context, GRContext gpu, bool paced)
    {
        _window = window;
        _context = context;
        _gpu = gpu;
        _paced = paced;
    }

    public override Surface Surface => _surface!;

    public override string Name { get; } = "OpenGL, " + ReadDevice();

    public override bool IsSoftware => Name.Contains("llvmpipe", StringComparison.Ordinal) || Name.Contains("softpipe", StringComparison.Ordinal);

    /// <summary>
    /// Whether the surface still shows the last frame. With a graphics card, it may be any older one, and to find out would take longer
    /// than to draw everything. Software OpenGL copies its frames to the screen, so the last one is still there, which its mark proves.
    /// </summary>
    public override bool HoldsLastFrame => _isDrawn && (_held is not null || IsSoftware && ReadMark() == _mark);

    /// <summary>Sets what kind of OpenGL the window needs. Must be called before the window is created.</summary>
    public static void Prepare()
    {
        // Software OpenGL has a faster way to fill rectangles with a colour, which mixes up red and blue here.
        SDL_setenv_unsafe("LP_PERF", "no_rast_linear", 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        // The game doesn't need these buffers. Without them, software OpenGL copies backgrounds five times as fast.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 0);
    }

    /// <summary>Creates the canvas of a window. Null if the machine has no usable OpenGL.</summary>
    public static GlCanvas? TryCreate(SDL_Window* window, bool paced)
    {
        var context = SDL_GL_CreateContext(window);
        if (context == null) return null;
        SDL_GL_SetSwapInterval(paced ? 1 : 0);
        // On X11 the driver hands out a stub for any name. Skia would take the one for "eglQueryString" and crash in it.
        using var gl = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (gl is not null && GRContext.CreateGl(gl) is { } gpu) return new(window, context, gpu, paced);
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override void TakeWindowSize()
    {
        _held?.Dispose();
        _held = null;
        _surface = new(_screen!.Canvas, WindowSize.Width, WindowSize.Height, SKColorType.Rgba8888, _gpu) { IsSoftware = IsSoftware };
        _isDrawn = false;
    }

    public override void Present()
    {
        if (_held is not null)
        {
            Surface.Settle();
            var (x, y, width, height) = Place();
            using var frame = _held.Snapshot();
            _screen!.Canvas.Clear(SKColors.Black);
            _screen.Canvas.DrawImage(frame, SKRect.Create(x, y, width, height), new SKSamplingOptions(SKFilterMode.Linear));
        }
        else if (IsSoftware)
        {
            _mark = (_mark + 1) % Marks;
            _screen!.Canvas.DrawPoint(0.5f, WindowSize.Height - 0.5f, new SKColor((byte)_mark, 0, 0));
        }
        _isDrawn = true;
        // Without a pace, frames are being measured, so each has to be finished here: a driver may never draw a frame that no screen shows.
        _gpu.Flush(submit: true, synchronous: !_paced);
        SDL_GL_SwapWindow(_window);
    }

    public override void GiveBack() => _gpu.PurgeUnusedResources(KeptMilliseconds);

    public override void Dispose()
    {
        _held?.Dispose();
        _screen?.Dispose();
        _target?.Dispose();
        _gpu.Dispose();
        SDL_GL_DestroyContext(_context);
    }

    protected override void OnWindowResized()
    {
        // While the player drags the window's edge, frames keep their size.
        if (_surface is not null && _held is null)
        {
            _held = SKSurface.Create(_gpu, true, new SKImageInfo(_surface.Width, _surface.Height, SKColorType.Rgba8888));
            _surface = _surface with { Canvas = _held.Canvas };
            _isDrawn = false;
        }
        // Software OpenGL only learns of the new size when it shows a frame. Without this, it would cut the next one to the old size.
        if (_surface is not null && IsSoftware) SDL_GL_SwapWindow(_window);
        _screen?.Dispose();
        _target?.Dispose();

        int stencil, samples;
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, &stencil);
        SDL_GL_GetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLESAMPLES, &samples);
        _target = new(WindowSize.Width, WindowSize.Height, samples, stencil, new GRGlFramebufferInfo(0, Rgba8));
        _screen = SKSurface.Create(_gpu, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException("The window's frame buffer can't be drawn on.");
    }

    private uint ReadMark()
    {
        uint pixel;
        return _screen!.ReadPixels(new(1, 1, SKColorType.Rgba8888), (nint)(&pixel), sizeof(uint), 0, WindowSize.Height - 1) ? pixel & 0xFF : uint.MaxValue;
    }

    private static string? ReadDevice() =>
        Marshal.PtrToStringUTF8(((delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString"))(Renderer));
}
