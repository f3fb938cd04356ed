using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Finds places for pictures on an image, in rows of like heights.</summary>
/// <param name="gap">Between neighbours.</param>
public sealed class Shelves(int width, int gap)
{
    /// <summary>
    /// Images get so many pixels more: rows that are a power of two long push each other out of the processor's cache, and a
    /// software driver compiles all its programs once more for such images.
    /// </summary>
    public const int Offset = 17;

    /// <summary>Heights are rounded up to it, so that a row suits more pictures.</summary>
    private const int Step = 8;

    private readonly List<Shelf> _shelves = [];
    private int _end;

    public int Width => width;

    public int Height { get; private set; }

    /// <summary>Adds room below.</summary>
    public void Grow(int height) => Height += height;

    public bool TryPlace(SKSizeI size, out SKRectI place)
    {
        var height = (size.Height + Step - 1) / Step * Step;
        var shelf = _shelves.Find(shelf => shelf.Height >= height && shelf.Height <= height + height / 4 && shelf.Left + size.Width <= width);
        place = default;
        if (shelf is null)
        {
            if (size.Width > width || _end + size.Height > Height) return false;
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

        /// <summary>Where the next one finds room.</summary>
        public int Left { get; set; }
    }
}
