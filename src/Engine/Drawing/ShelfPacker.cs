using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Finds free places for pictures on an image, in rows of pictures with similar heights.</summary>
/// <param name="gap">The empty pixels between two pictures.</param>
public sealed class ShelfPacker(int width, int gap)
{
    /// <summary>
    /// By how many pixels an image is wider than its rows of pictures, so that its width isn't a power of two. Otherwise, its lines would
    /// push each other out of the processor's cache, and a software driver would compile all its programs once more for it.
    /// </summary>
    public const int Offset = 17;

    /// <summary>The heights of rows are rounded up to a multiple of this, so that more pictures fit into a row.</summary>
    private const int Step = 8;

    private readonly List<Shelf> _shelves = [];
    private int _end;

    public int Width => width;

    public int Height { get; private set; }

    /// <summary>Adds room below, in pixels.</summary>
    public void Grow(int height) => Height += height;

    /// <summary>Finds a free place for a picture. False if there is no room for it.</summary>
    public bool TryPlace(SKSizeI size, out SKRectI place)
    {
        var height = (size.Height + Step - 1) / Step * Step;
        var shelf = _shelves.Find(shelf => shelf.Height >= height && shelf.Height <= height + height / 4 && shelf.Left + size.Width <= width);
        place = default;
        if (shelf is null)
        {
            if (size.Width > width || _end + height > Height) return false;
            _shelves.Add(shelf = new(_end, height));
            _end += height + gap;
        }
        place = SKRectI.Create(shelf.Left, shelf.Top, size.Width, size.Height);
        shelf.Left += size.Width + gap;
        return true;
    }

    private sealed class Shelf(int top, int height)
    {
        public int Top => top;

        public int Height => height;

        /// <summary>Where the next picture in this row begins.</summary>
        public int Left { get; set; }
    }
}
