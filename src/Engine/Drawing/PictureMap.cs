using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>How transparent a part of a picture is.</summary>
public enum Filling : byte
{
    /// <summary>Partly transparent, such as edges and shadows.</summary>
    Mixed,

    /// <summary>Not transparent at all. Software OpenGL doesn't even draw what is hidden behind it.</summary>
    Opaque,

    /// <summary>Completely transparent, so there is nothing to draw.</summary>
    Air,
}

/// <summary>A rectangle of a picture, in pixels, that is drawn by itself.</summary>
public readonly record struct PicturePart(SKRectI Place, Filling Filling);

/// <summary>All parts of a picture that have to be drawn.</summary>
/// <param name="Parts">The parts, which don't overlap.</param>
/// <param name="Seen">The rectangle round all parts, and one more pixel on each side, into which the edges are smoothed.</param>
public sealed record PicturePieces(PicturePart[] Parts, SKRectI Seen);

/// <summary>
/// Divides a picture into transparent, opaque and mixed rectangles. Software OpenGL takes as long for transparent pixels as for others, and
/// longer to blend than to copy: so it is faster to leave out the first and to copy the second.
/// </summary>
public sealed class PictureMap
{
    /// <summary>The picture is divided into square cells, with sides of so many pixels. As many are compared at once.</summary>
    public const int Cell = 8;

    /// <summary>The fewest pixels of a transparent or an opaque part. For fewer, it isn't worth a drawing call of its own.</summary>
    private const int LeastAir = 1500, LeastOpaque = 16_000;

    private static readonly Vector256<uint> OpaqueBits = Vector256.Create(0xFF000000);

    private readonly int _width, _height, _columns, _rows;
    private readonly Filling[] _fillings;
    private readonly List<PicturePart> _parts = [];

    public PictureMap(SKImage picture)
    {
        (_width, _height, _columns, _rows) = (picture.Width, picture.Height, Count(picture.Width), Count(picture.Height));
        _fillings = new Filling[_columns * _rows];
        var cells = new (Vector256<byte> Least, Vector256<byte> Most)[_columns];
        using var pixels = picture.PeekPixels();
        var all = pixels.GetPixelSpan<uint>();
        for (var y = 0; y < _height; y++)
        {
            if (y % Cell == 0) Array.Fill(cells, (Vector256<byte>.AllBitsSet, default));
            var row = all.Slice(y * _width, _width);
            var whole = MemoryMarshal.Cast<uint, Vector256<byte>>(row);
            for (var x = 0; x < whole.Length; x++) Add(ref cells[x], whole[x]);
            for (var x = whole.Length * Cell; x < _width; x++) Add(ref cells[^1], Vector256.Create(row[x]).AsByte());
            if (y % Cell != Cell - 1 && y != _height - 1) continue;
            var first = y / Cell * _columns;
            for (var x = 0; x < _columns; x++) _fillings[first + x] = FillingOf(cells[x]);
        }

        static void Add(ref (Vector256<byte> Least, Vector256<byte> Most) cell, Vector256<byte> colours) =>
            cell = (Vector256.Min(cell.Least, colours), Vector256.Max(cell.Most, colours));

        static Filling FillingOf((Vector256<byte> Least, Vector256<byte> Most) cell) =>
            cell.Most == Vector256<byte>.Zero ? Filling.Air
            : (cell.Least.AsUInt32() & OpaqueBits) == OpaqueBits ? Filling.Opaque
            : Filling.Mixed;
    }

    public PicturePieces Split()
    {
        Split(new(0, 0, _columns, _rows));
        var seen = _parts.Count == 0 ? default : _parts.Select(static part => part.Place).Aggregate(SKRectI.Union);
        return new([.. _parts], SKRectI.Intersect(SKRectI.Inflate(seen, 1, 1), new(0, 0, _width, _height)));
    }

    private static int Count(int pixels) => (pixels + Cell - 1) / Cell;

    /// <summary>The number of pixels in an area of cells.</summary>
    private static int Size(SKRectI area) => area.Width * area.Height * Cell * Cell;

    /// <summary>Takes the largest transparent or opaque rectangle out of an area, and divides what is left above, beside and below it.</summary>
    private void Split(SKRectI area)
    {
        area = Trim(area);
        if (area.Width == 0) return;
        if (Choose(area) is not var (found, filling))
        {
            _parts.Add(new(ToPixels(area), Filling.Mixed));
            return;
        }
        if (filling != Filling.Air) _parts.Add(new(ToPixels(found), filling));
        Split(area with { Bottom = found.Top });
        Split(found with { Left = area.Left, Right = found.Left });
        Split(found with { Left = found.Right, Right = area.Right });
        Split(area with { Top = found.Bottom });
    }

    private (SKRectI Found, Filling Filling)? Choose(SKRectI area)
    {
        var air = FindLargest(area, Filling.Air);
        if (Size(air) >= LeastAir) return (air, Filling.Air);
        var opaque = FindLargest(area, Filling.Opaque);
        return opaque == area || Size(opaque) >= LeastOpaque ? (opaque, Filling.Opaque) : null;
    }

    private SKRectI ToPixels(SKRectI area) =>
        new(area.Left * Cell, area.Top * Cell, Math.Min(area.Right * Cell, _width), Math.Min(area.Bottom * Cell, _height));

    /// <summary>The area without the empty cells along its sides.</summary>
    private SKRectI Trim(SKRectI area)
    {
        var (left, top, right, bottom) = (area.Right, area.Bottom, area.Left, area.Top);
        for (var y = area.Top; y < area.Bottom; y++)
        {
            var row = _fillings.AsSpan(y * _columns + area.Left, area.Width);
            var first = row.IndexOfAnyExcept(Filling.Air);
            if (first < 0) continue;
            (left, right) = (Math.Min(left, area.Left + first), Math.Max(right, area.Left + row.LastIndexOfAnyExcept(Filling.Air) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return right <= left ? default : new(left, top, right, bottom);
    }

    /// <summary>The largest rectangle of cells that are all filled like this. In each row, the highest columns that end there are joined.</summary>
    private SKRectI FindLargest(SKRectI area, Filling filling)
    {
        var (best, count) = (default(SKRectI), 0);
        Span<int> heights = stackalloc int[area.Width + 1], starts = stackalloc int[area.Width + 1];
        heights.Clear();
        for (var y = area.Top; y < area.Bottom; y++)
        {
            for (var x = 0; x < area.Width; x++) heights[x] = _fillings[y * _columns + area.Left + x] == filling ? heights[x] + 1 : 0;
            for (var x = 0; x <= area.Width; x++)
            {
                while (count > 0 && heights[starts[count - 1]] >= heights[x])
                {
                    var tall = heights[starts[--count]];
                    var left = count > 0 ? starts[count - 1] + 1 : 0;
                    if (tall * (x - left) > best.Width * best.Height) best = new(area.Left + left, y + 1 - tall, area.Left + x, y + 1);
                }
                starts[count++] = x;
            }
            count = 0;
        }
        return best;
    }
}
