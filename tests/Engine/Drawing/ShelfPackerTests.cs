/*
 * Fills a square with random rectangles until twenty have been refused, then checks distance,
 * bounds and use of space.
 */
using Corvane.Engine.Drawing;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class ShelfPackerTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void Nobody_touches_his_neighbours_and_little_stays_empty(int seed)
    {
        const int side = 512, gap = 2;
        var shelves = new ShelfPacker(side, gap);
        shelves.Grow(side / 2);
        shelves.Grow(side / 2);
        var (random, places) = (new Random(seed), new List<SKRectI>());
        for (var failed = 0; failed < 20;)
        {
            if (!shelves.TryPlace(new(random.Next(1, 80), random.Next(1, 80)), out var place))
            {
                failed++;
                continue;
            }
            Assert.True(place is { Left: >= 0, Top: >= 0, Right: <= side, Bottom: <= side });
            // Rectangles that only share an edge do not intersect, so a distance of exactly 2 is
            // allowed.
            Assert.DoesNotContain(places, other => SKRectI.Inflate(other, gap, gap).IntersectsWith(place));
            places.Add(place);
        }
        // The gaps count as empty, yet half of the square has to be used.
        Assert.InRange(places.Sum(static place => place.Width * place.Height), side * side / 2, side * side);
    }
}
