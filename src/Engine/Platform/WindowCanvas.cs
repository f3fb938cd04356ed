using System.Numerics;
using Corvane.Engine.Drawing;
using SDL;
using static SDL.SDL3;

namespace Corvane.Engine.Platform;

/// <summary>
/// The canvas on which the frames of a window are drawn. While the player drags the window's edge, frames keep their old size and are
/// stretched. Otherwise, all images would have to be painted again for each new size.
/// </summary>
internal abstract unsafe class WindowCanvas : IDisposable
{
    /// <summary>The surface on which the game draws its frames.</summary>
    public abstract Surface Surface { get; }

    /// <summary>The name of what draws the frames, for the log.</summary>
    public abstract string Name { get; }

    /// <summary>Whether the frames are drawn by the processor, not by a graphics card.</summary>
    public abstract bool IsSoftware { get; }

    /// <summary>Whether the surface still shows the last frame, so that only the places that have changed need to be drawn.</summary>
    public abstract bool HoldsLastFrame { get; }

    /// <summary>The window's size in pixels.</summary>
    public (int Width, int Height) WindowSize { get; private set; }

    /// <summary>Reads the window's size. The surface keeps its old one until <see cref="TakeWindowSize"/>.</summary>
    /// <returns>Whether the window's size has changed.</returns>
    public bool Follow(SDL_Window* window)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        // A minimised window may have no size.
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

    /// <summary>Frees memory that was kept for later frames but isn't needed.</summary>
    public virtual void GiveBack() { }

    public abstract void Dispose();

    protected virtual void OnWindowResized() { }

    /// <summary>Where the surface is seen in the window, in pixels: in the middle, as large as it fits.</summary>
    protected (float X, float Y, float Width, float Height) Place()
    {
        var scale = Math.Min((float)WindowSize.Width / Surface.Width, (float)WindowSize.Height / Surface.Height);
        var (width, height) = (Surface.Width * scale, Surface.Height * scale);
        return ((WindowSize.Width - width) / 2, (WindowSize.Height - height) / 2, width, height);
    }
}
