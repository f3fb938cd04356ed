using System.Numerics;
using Corvane.Engine.Drawing;
using SDL;
using static SDL.SDL3;

namespace Corvane.Engine.Platform;

/// <summary>
/// What the frames of a window are drawn on. While the player drags the window's edge, the game goes on drawing at the
/// old size and the picture is stretched: else it would bake all its images anew for each pixel of the way.
/// </summary>
internal abstract unsafe class WindowCanvas : IDisposable
{
    /// <summary>What the game draws on.</summary>
    public abstract Surface Surface { get; }

    public abstract string Name { get; }

    /// <summary>The processor draws the frames.</summary>
    public abstract bool IsSoftware { get; }

    /// <summary>The surface still shows the last frame, so that a part of it can be drawn anew.</summary>
    public abstract bool HoldsLastFrame { get; }

    /// <summary>The window's size in pixels.</summary>
    public (int Width, int Height) WindowSize { get; private set; }

    /// <summary>Takes over the window's size if it is a new one. The surface keeps its old one until <see cref="TakeWindowSize"/>.</summary>
    public bool Follow(SDL_Window* window)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        // A minimised window may have none.
        if (width < 1 || height < 1 || WindowSize == (width, height)) return false;
        WindowSize = (width, height);
        OnWindowResized();
        return true;
    }

    /// <summary>Gives the surface the window's size.</summary>
    public abstract void TakeWindowSize();

    /// <summary>Shows the finished frame.</summary>
    public abstract void Present();

    /// <summary>The place on the surface that is seen at a pixel of the window.</summary>
    public Vector2 ToSurface(Vector2 pixel)
    {
        var (x, y, width, _) = Place();
        return (pixel - new Vector2(x, y)) * Surface.Width / width;
    }

    /// <summary>Frees what was kept for frames to come, and none needed.</summary>
    public virtual void GiveBack() { }

    public abstract void Dispose();

    protected virtual void OnWindowResized() { }

    /// <summary>Where the window shows the surface: in its middle, as large as it fits.</summary>
    protected (float X, float Y, float Width, float Height) Place()
    {
        var scale = Math.Min((float)WindowSize.Width / Surface.Width, (float)WindowSize.Height / Surface.Height);
        var (width, height) = (Surface.Width * scale, Surface.Height * scale);
        return ((WindowSize.Width - width) / 2, (WindowSize.Height - height) / 2, width, height);
    }
}
