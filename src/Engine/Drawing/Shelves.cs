using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Finds places for pictures on an image, in rows of like heights. Where one has left, others find room.</summary>
/// <param name="gap">Between neighbours.</param>
public sealed class Shelves(int width, int gap)
{
    /// <summary>
    /// Images get so many pixels more: rows that are a power of two long push each other out of the processor's cache, and a
    /// software driver compiles all its programs once more for such images.
    /// </summary>
    public const int Offset = 17;

    /// <summary>Heights are rounded up to it, so that what leaves is more often replaced by its like.</summary>
    private const int Step = 8;

    private readonly List<Shelf> _shelves = [];

    public int Width => width;

    public int Height { get; private set; }

    /// <summary>Adds room below.</summary>
    public void Grow(int height)
    {
        // Below the last row, no gap is needed.
        if (_shelves is [.., { IsEmpty: true } last]) last.Height += height;
        else if (_shelves.Count == 0) _shelves.Add(new(0, height + gap, width + gap));
        else _shelves.Add(new(Height + gap, height, width + gap));
        Height += height;
    }

    public bool TryPlace(SKSizeI size, out SKRectI place)
    {
        var (across, down) = (size.Width + gap, size.Height + gap);
        var (best, least) = (-1, int.MaxValue);
        for (var i = 0; i < _shelves.Count; i++)
        {
            if (_shelves[i].Height < down || !_shelves[i].HasRoom(across)) continue;
            // An empty row is cut to size, so it is better than one that is much too high.
            var waste = _shelves[i].IsEmpty ? Step + down / 4 : _shelves[i].Height - down;
            if (waste < least) (best, least) = (i, waste);
        }
        place = default;
        if (best < 0) return false;

        var shelf = _shelves[best];
        var needed = (down + Step - 1) / Step * Step;
        if (shelf.IsEmpty && shelf.Height > needed)
        {
            _shelves.Insert(best + 1, new(shelf.Top + needed, shelf.Height - needed, width + gap));
            shelf.Height = needed;
        }
        place = SKRectI.Create(shelf.Take(across), shelf.Top, size.Width, size.Height);
        return true;
    }

    public void Release(SKRectI place)
    {
        var index = _shelves.FindIndex(shelf => shelf.Top == place.Top);
        _shelves[index].Release(place.Left, place.Right + gap);
        if (!_shelves[index].IsEmpty) return;
        Join(index);
        if (index > 0) Join(index - 1);
    }

    private void Join(int index)
    {
        if (index + 1 >= _shelves.Count || !_shelves[index].IsEmpty || !_shelves[index + 1].IsEmpty) return;
        _shelves[index].Height += _shelves[index + 1].Height;
        _shelves.RemoveAt(index + 1);
    }

    private sealed class Shelf(int top, int height, int width)
    {
        private readonly List<(int Left, int Right)> _free = [(0, width)];

        public int Top => top;

        public int Height { get; set; } = height;

        public bool IsEmpty => _free is [var all] && all == (0, width);

        public bool HasRoom(int size) => Find(size) >= 0;

        public int Take(int size)
        {
            var index = Find(size);
            var (left, right) = _free[index];
            if (left + size == right) _free.RemoveAt(index);
            else _free[index] = (left + size, right);
            return left;
        }

        public void Release(int left, int right)
        {
            var index = _free.FindIndex(free => free.Left >= right);
            if (index < 0) index = _free.Count;
            if (index < _free.Count && _free[index].Left == right)
            {
                right = _free[index].Right;
                _free.RemoveAt(index);
            }
            if (index > 0 && _free[index - 1].Right == left) _free[index - 1] = (_free[index - 1].Left, right);
            else _free.Insert(index, (left, right));
        }

        private int Find(int size)
        {
            for (var i = 0; i < _free.Count; i++)
                if (_free[i].Right - _free[i].Left >= size) return i;
            return -1;
        }
    }
}
