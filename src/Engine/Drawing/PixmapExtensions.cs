using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Finds the air in a picture: to draw it takes as long as to draw anything else.</summary>
internal static class PixmapExtensions
{
    private const uint MostUnseen = 0x02FFFFFF;

    /// <summary>How many parts a long picture falls into, from which width on, and how small they have to be together.</summary>
    private const int Parts = 8, LeastWidth = 96;
    private const float MostOfWhole = 0.7f;

    /// <summary>All that is seen, and one more pixel into which the edge is smoothed.</summary>
    public static SKRectI FindSeen(this SKPixmap pixels) => pixels.FindSeen(0, pixels.Width) is { IsEmpty: false } seen ? seen : new(0, 0, 1, 1);

    /// <summary>Parts side by side for a long picture with much air round it, such as lightning; else all that is seen.</summary>
    public static SKRectI[] SplitSeen(this SKPixmap pixels, SKRectI seen)
    {
        if (seen.Width < LeastWidth) return [seen];
        var (parts, area) = (new List<SKRectI>(), 0);
        for (var i = 0; i < Parts; i++)
        {
            var (left, right) = (seen.Left + seen.Width * i / Parts, seen.Left + seen.Width * (i + 1) / Parts);
            var part = pixels.FindSeen(left, right);
            if (part.IsEmpty) continue;
            // Cut where the next one begins, or there would be a gap between them.
            parts.Add(part with { Left = left, Right = right });
            area += (right - left) * part.Height;
        }
        return area < MostOfWhole * seen.Width * seen.Height ? [.. parts] : [seen];
    }

    private static SKRectI FindSeen(this SKPixmap pixels, int from, int to)
    {
        var all = pixels.GetPixelSpan<uint>();
        var (left, top, right, bottom) = (to, 0, from, 0);
        for (var y = 0; y < pixels.Height; y++)
        {
            var row = all.Slice(y * pixels.Width + from, to - from);
            var first = row.IndexOfAnyExceptInRange(0u, MostUnseen);
            if (first < 0) continue;
            if (right == from) top = y;
            (left, right, bottom) = (Math.Min(left, from + first), Math.Max(right, from + row.LastIndexOfAnyExceptInRange(0u, MostUnseen) + 1), y + 1);
        }
        if (right == from) return default;
        return new(Math.Max(left - 1, from), Math.Max(top - 1, 0), Math.Min(right + 1, to), Math.Min(bottom + 1, pixels.Height));
    }
}
