using System.Numerics;
using Corvane.Engine.Drawing;

namespace Corvane.Engine.Platform;

/// <summary>
/// What the frames of a window are drawn on. While the player drags the window's edge, the game goes on drawing at the
/// old size and the picture is stretched: else it would bake all its images anew for each pixel of the way.
/// </summary>
internal abstract class WindowCanvas : IDisposable
{
    /// <summary>What the game draws on.</summary>
    public abstract Surface Surface { get; }

    public abstract string Name { get; }

    /// <summary>The window's size in pixels.</summary>
    public (int Width, int Height) Window { get; private set; }

    /// <summary>Takes the window's new size; the surface keeps its own until <see cref="Settle"/>.</summary>
    public virtual void Follow(int width, int height) => Window = (width, height);

    /// <summary>Gives the surface the window's size.</summary>
    public abstract void Settle();

    /// <summary>Shows the finished frame.</summary>
    public abstract void Present();

    public abstract void Dispose();

    /// <summary>The place on the surface that is seen at a pixel of the window.</summary>
    public Vector2 ToSurface(Vector2 pixel)
    {
        var (x, y, width, _) = Place();
        return (pixel - new Vector2(x, y)) * Surface.Width / width;
    }

    /// <summary>Where the window shows the surface: in its middle, as large as it fits.</summary>
    protected (float X, float Y, float Width, float Height) Place()
    {
        var scale = Math.Min((float)Window.Width / Surface.Width, (float)Window.Height / Surface.Height);
        var (width, height) = (Surface.Width * scale, Surface.Height * scale);
        return ((Window.Width - width) / 2, (Window.Height - height) / 2, width, height);
    }
}
