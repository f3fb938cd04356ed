using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Finds the air in a picture: to draw it takes as long as to draw anything else.</summary>
internal static class PixmapExtensions
{
    private const uint MostUnseen = 0x02FFFFFF;

    /// <summary>All that is seen, and one more pixel into which the edge is smoothed.</summary>
    public static SKRectI FindSeen(this SKPixmap pixels)
    {
        var all = pixels.GetPixelSpan<uint>();
        var width = pixels.Width;
        var (left, top, right, bottom) = (width, 0, 0, 0);
        for (var y = 0; y < pixels.Height; y++)
        {
            var row = all.Slice(y * width, width);
            var first = row.IndexOfAnyExceptInRange(0u, MostUnseen);
            if (first < 0) continue;
            if (right == 0) top = y;
            (left, right, bottom) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExceptInRange(0u, MostUnseen) + 1), y + 1);
        }
        return right == 0 ? new(0, 0, 1, 1) : new(Math.Max(left - 1, 0), Math.Max(top - 1, 0), Math.Min(right + 1, width), Math.Min(bottom + 1, pixels.Height));
    }
}
