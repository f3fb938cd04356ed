using System.Numerics;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Shows a picture's plain areas by triangles between whose corners the colours run.</summary>
/// <param name="size">Of the picture.</param>
/// <param name="cells">Of its <see cref="PictureMap"/>, row by row.</param>
internal sealed class PlainFields(SKSizeI size, CellColours[] cells, int columns)
{
    /// <summary>The driver places each triangle by itself: with more of them, copying is faster again.</summary>
    private const int MostFields = 100;

    /// <summary>How far a colour may be off, of 255. Half of it is rounding.</summary>
    private const float MostError = 1.6f;

    private readonly List<(SKRectI Area, Vector4[] Corners)> _fields = [];

    /// <summary>False if it would take too many triangles.</summary>
    public bool TryAdd(SKRectI area)
    {
        var before = _fields.Count;
        if (TryFit(area)) return true;
        _fields.RemoveRange(before, _fields.Count - before);
        return false;
    }

    public SKVertices? ToVertices(SKColorType colourType)
    {
        if (_fields.Count == 0) return null;
        var (corners, colours) = (new List<SKPoint>(), new List<SKColor>());
        foreach (var (area, ends) in _fields)
            foreach (var i in (ReadOnlySpan<int>)[0, 1, 3, 0, 3, 2])
            {
                corners.Add(new(Math.Min(size.Width, PictureMap.Cell * (i % 2 == 0 ? area.Left : area.Right)), Math.Min(size.Height, PictureMap.Cell * (i < 2 ? area.Top : area.Bottom))));
                var (first, green, third) = ((byte)ends[i].X, (byte)ends[i].Y, (byte)ends[i].Z);
                colours.Add(colourType == SKColorType.Rgba8888 ? new(first, green, third) : new(third, green, first));
            }
        return SKVertices.CreateCopy(SKVertexMode.Triangles, [.. corners], [.. colours]);
    }

    /// <summary>Halves the area until two triangles show each field of it.</summary>
    private bool TryFit(SKRectI area)
    {
        if (_fields.Count == MostFields) return false;
        if (FindCorners(area) is { } corners)
        {
            _fields.Add((area, corners));
            return true;
        }
        if (area is { Width: 1, Height: 1 }) return false;
        var (x, y) = (area.Left + area.Width / 2, area.Top + area.Height / 2);
        return area.Width > area.Height ? TryFit(area with { Right = x }) && TryFit(area with { Left = x }) : TryFit(area with { Bottom = y }) && TryFit(area with { Top = y });
    }

    /// <summary>The colours of the corners between which all others lie, row by row from the left, if there are such.</summary>
    private Vector4[]? FindCorners(SKRectI area)
    {
        // The slopes that fit all cells best. Seen from the area's middle, they don't depend on each other.
        var (middle, along, down, both) = (Vector4.Zero, Vector4.Zero, Vector4.Zero, Vector4.Zero);
        for (var y = area.Top; y < area.Bottom; y++)
            for (var x = area.Left; x < area.Right; x++)
            {
                var colour = (cells[y * columns + x].LeastChannels + cells[y * columns + x].MostChannels) / (2 * area.Width * area.Height);
                var (right, below) = ((2 * (x - area.Left) + 1f) / area.Width - 1, (2 * (y - area.Top) + 1f) / area.Height - 1);
                (middle, along, down, both) = (middle + colour, along + colour * right, down + colour * below, both + colour * right * below);
            }
        var (width, height) = (Spread(area.Width), Spread(area.Height));
        var corners = new Vector4[4];
        for (var i = 0; i < 4; i++)
        {
            var (right, below) = (i % 2 * 2 - 1, i / 2 * 2 - 1);
            corners[i] = Vector4.Round(Vector4.Clamp(middle + along * right / width + down * below / height + both * right * below / (width * height), default, new(255)));
        }

        for (var y = area.Top; y < area.Bottom; y++)
            for (var x = area.Left; x < area.Right; x++)
            {
                var (a, b, c, d) = (At(x, y), At(x + 1, y), At(x, y + 1), At(x + 1, y + 1));
                var (least, most) = (cells[y * columns + x].LeastChannels, cells[y * columns + x].MostChannels);
                var error = Vector4.Max(Vector4.Abs(Vector4.Min(Vector4.Min(a, b), Vector4.Min(c, d)) - least), Vector4.Abs(Vector4.Max(Vector4.Max(a, b), Vector4.Max(c, d)) - most));
                if (Vector4.GreaterThanAny(error, new(MostError))) return null;
            }
        return corners;

        // What an even slope of one adds up to, on average.
        static float Spread(int count) => count == 1 ? 1 : (1 - 1f / (count * count)) / 3;

        Vector4 At(int x, int y)
        {
            var (way, fall) = ((float)(x - area.Left) / area.Width, (float)(y - area.Top) / area.Height);
            return way > fall
                ? corners[0] + (corners[1] - corners[0]) * way + (corners[3] - corners[1]) * fall
                : corners[0] + (corners[3] - corners[2]) * way + (corners[2] - corners[0]) * fall;
        }
    }
}
