/*
 * Skia draws each frame into a surface in main memory, and Present uploads it to a streaming
 * texture that the SDL renderer shows. TakeWindowSize creates both at the window's size, so it
 * must run before Surface is used or Present is called, and a Surface fetched earlier is stale
 * afterwards.
 */
using Corvane.Engine.Drawing;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Corvane.Engine.Platform;

/// <summary>The canvas of a window without OpenGL. Frames are drawn in main memory and then copied to the window.</summary>
internal sealed unsafe class RasterCanvas : WindowCanvas
{
    private readonly SDL_Renderer* _renderer;
    private SDL_Texture* _texture;
    private SKSurface? _pixels;
    private Surface? _surface;
    private bool _isDrawn;

    public RasterCanvas(SDL_Window* window, bool paced)
    {
        _renderer = SDL_CreateRenderer(window, (Utf8String)null);
        if (_renderer == null) throw new InvalidOperationException("The window can't be drawn on: " + SDL_GetError());
        SDL_SetRenderVSync(_renderer, paced ? 1 : 0);
    }

    public override Surface Surface => _surface!;

    public override string Name => "raster";

    public override bool IsSoftware => true;

    /// <summary>
    /// Presenting only reads the pixels, so they outlast it; a new size starts with fresh ones.
    /// </summary>
    public override bool HoldsLastFrame => _isDrawn;

    public override void TakeWindowSize()
    {
        Release();
        var (width, height) = WindowSize;
        // SDL names the channels of a packed 32-bit value, Skia the bytes in memory: on
        // little-endian machines, ARGB8888 and Bgra8888 are the same layout, so the upload needs
        // no conversion.
        _texture = SDL_CreateTexture(_renderer, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, width, height);
        if (_texture == null) throw new InvalidOperationException("The window can't be drawn on: " + SDL_GetError());
        SDL_SetTextureBlendMode(_texture, SDL_BLENDMODE_NONE);
        _pixels = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        _surface = new(_pixels.Canvas, width, height, SKColorType.Bgra8888, null);
        _isDrawn = false;
    }

    public override void Present()
    {
        using var pixels = _pixels!.PeekPixels();
        SDL_UpdateTexture(_texture, null, pixels.GetPixels(), pixels.RowBytes);
        var (x, y, width, height) = Place();
        var place = new SDL_FRect { x = x, y = y, w = width, h = height };
        // SDL doesn't keep the back buffer after presenting, so whatever the picture leaves
        // uncovered must be cleared each time.
        SDL_RenderClear(_renderer);
        SDL_RenderTexture(_renderer, _texture, null, &place);
        SDL_RenderPresent(_renderer);
        _isDrawn = true;
    }

    public override void Dispose()
    {
        // Destroying the renderer also frees its textures, so the texture has to go first.
        Release();
        SDL_DestroyRenderer(_renderer);
    }

    private void Release()
    {
        _pixels?.Dispose();
        if (_texture != null) SDL_DestroyTexture(_texture);
    }
}
