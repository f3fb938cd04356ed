/*
 * Packs random rectangles of 1 to 79 pixels a side into a square of 512, gives back about half of
 * them and refills it, fifty times over. The filled area must stay high, and no two places may
 * come closer than the gap.
 */
using Corvane.Engine.Drawing;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class ShelvesTests
{
    [Fact]
    public void What_leaves_makes_room_for_others_and_nobody_touches_his_neighbours()
    {
        const int side = 512, gap = 2;
        var shelves = new Shelves(side, gap);
        shelves.Grow(side);
        var (random, places) = (new Random(1), new List<SKRectI>());
        var first = Fill();
        for (var round = 0; round < 50; round++)
        {
            // ToArray is needed, as the loop removes from the list that it would otherwise still
            // be reading.
            foreach (var place in places.Where(_ => random.Next(2) == 0).ToArray())
            {
                shelves.Release(place);
                places.Remove(place);
            }
            // If the first filling covered 180000 pixels, a later one must reach 120000.
            Assert.InRange(Fill(), first * 2 / 3, side * side);
        }

        foreach (var place in places) shelves.Release(place);
        Assert.True(shelves.TryPlace(new(side, side), out _));

        int Fill()
        {
            // A success doesn't reset the count, so the fifth failure overall ends the filling.
            for (var failed = 0; failed < 5;)
            {
                if (!shelves.TryPlace(new(random.Next(1, 80), random.Next(1, 80)), out var place))
                {
                    failed++;
                    continue;
                }
                Assert.True(place is { Left: >= 0, Top: >= 0, Right: <= side, Bottom: <= side });
                Assert.DoesNotContain(places, other => SKRectI.Inflate(other, gap, gap).IntersectsWith(place));
                places.Add(place);
            }
            return places.Sum(static place => place.Width * place.Height);
        }
    }
}
