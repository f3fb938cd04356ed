/*
 * Paints two still pictures. SceneryLook puts sky, light, clouds, two rows of houses, two hills,
 * the road and the props over each other in that order, and each layer hides the lower ends of
 * those behind it. BarricadeLook lays planks, stripes and props in the same way. Neither keeps
 * state between paintings, and the fixed seeds give the same town each time.
 */
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Menu;

/// <summary>The view over the barricade: ruins of a town, hills, and a road that leads there.</summary>
public sealed record SceneryLook : Look
{
    private static readonly (string Name, float X, float Y, float Size)[] Props =
    [
        ("truck", 138, 1096, 170), ("sign", 962, 1100, 130), ("barrel", 890, 1060, 84), ("tree", 40, 1010, 170), ("pine", 1040, 980, 190), ("tent", 270, 1050, 120),
    ];

    public override bool IsOpaque => true;

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(new Box(0, 0, Width, 620), new(Palette.Rgb(0x2E7BF0), Palette.Rgb(0x6FC8FF)));
        // Overlaps the upper part by one unit against a seam, and ends at 1159, well below the
        // edge of the first hill.
        canvas.Fill(new Box(0, 619, Width, 540), new(Palette.Rgb(0x6FC8FF), Palette.Rgb(0xFFE9B0)));
        canvas.Glow(540, 930, 620, Palette.Rgb(0xFFF3B8).Fade(0.95f));
        canvas.Rays(540, 930, 1300, 18, SKColors.White.Fade(0.23f));
        foreach (var (x, y, size, alpha) in new[] { (150f, 470f, 300f, 0.95f), (930f, 560f, 260f, 0.9f), (560f, 420f, 200f, 0.6f) })
        {
            canvas.Save();
            // Moves before it scales, so that the stretching works around the cloud's own middle
            // and doesn't shift it. A size of 300 becomes 450 by 240.
            canvas.Translate(x, y);
            canvas.Scale(1.5f, 0.8f);
            painter.Picture("effects/smoke", 0, 0, size, alpha);
            canvas.Restore();
        }
        PaintTown(canvas, 960, Palette.Rgb(0x7FA6E8).Fade(0.75f), 5, 150, 360);
        PaintTown(canvas, 1040, Palette.Rgb(0x5B7FD0).Fade(0.9f), 11, 70, 250);
        PaintHill(canvas, 1050, 60, 30, new(Palette.Rgb(0x8FCB5A), Palette.Rgb(0x5F9E3A)));
        PaintHill(canvas, 1120, 70, 10, new(Palette.Rgb(0xB4E05C), Palette.Rgb(0x6FAE3C)));
        PaintRoad(canvas);
        foreach (var (name, x, y, size) in Props)
        {
            // The shadow goes first, so that the prop stands on it. For the truck, of size 170, it
            // lies 71 units below Y and reaches 71 to each side.
            canvas.Oval(x, y + size * 0.42f, size * 0.42f, size * 0.12f, Palette.Ink.Fade(0.27f));
            painter.Picture($"props/{name}", x, y, size);
        }
    }

    /// <summary>Houses with broken roofs; here and there a window is whole.</summary>
    private static void PaintTown(SKCanvas canvas, float ground, SKColor colour, int seed, float least, float most)
    {
        var random = new Random(seed);
        // The step is at the end of the body, as it depends on the random width of the house.
        for (var x = -30f; x < 1100;)
        {
            var (width, height) = (70 + random.NextSingle() * 90, least + random.NextSingle() * (most - least));
            using var builder = new SKPathBuilder();
            // The walls end 400 units below the ground line, at 1360 for the far row, where the
            // hills cover them.
            builder.MoveTo(x, ground + 400);
            builder.LineTo(x, ground - height);
            // A positive offset points down, so a corner rises by at most 18.4 units but drops by
            // up to 27.6.
            for (var i = 1; i <= 4; i++) builder.LineTo(x + width * i / 4, ground - height + (random.NextSingle() - 0.4f) * 46);
            builder.LineTo(x + width, ground + 400);
            builder.Close();
            using var house = builder.Detach();
            canvas.Fill(house, colour);
            for (var windowY = ground - height + 50; windowY < ground; windowY += 44)
                for (var windowX = x + 14; windowX < x + width - 22; windowX += 30)
                    if (random.NextSingle() > 0.45f) canvas.Fill(new Box(windowX, windowY, 15, 22, 4), SKColors.White.Fade(0.15f));
            x += width + random.NextSingle() * 26 - 6;
        }
    }

    /// <summary>
    /// Fills from a curved edge down to the bottom. The slope lowers the left end and lifts the
    /// right one by half as much: 1050 with a slope of 30 gives 1080 and 1035. The height only
    /// pulls at the curve, which doesn't reach it: with 60, the middle is at about 1007, not 990.
    /// </summary>
    private void PaintHill(SKCanvas canvas, float y, float height, float slope, Shade grass)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, Height);
        builder.LineTo(0, y + slope);
        builder.CubicTo(300, y - height, 760, y - height, Width, y - slope / 2);
        builder.LineTo(Width, Height);
        builder.Close();
        using var hill = builder.Detach();
        canvas.Fill(hill, grass);
    }

    /// <summary>
    /// Narrows from 830 units at the bottom to 76 at 1072, just below the crest of the front hill,
    /// and so has to be painted after the hills.
    /// </summary>
    private void PaintRoad(SKCanvas canvas)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(500, 1072);
        builder.CubicTo(470, 1200, 330, 1400, 130, Height);
        builder.LineTo(960, Height);
        builder.CubicTo(760, 1400, 600, 1200, 576, 1072);
        builder.Close();
        using var road = builder.Detach();
        canvas.Fill(road, new(Palette.Rgb(0xF0D49A), Palette.Rgb(0xD2A862)), 13, Palette.Rgb(0x8A6236));
    }
}

/// <summary>Planks, tyres and barrels that the squad stands behind.</summary>
public sealed record BarricadeLook : Look
{
    private static readonly (string Name, float X, float Y, float Size)[] Props =
        [("crate", 92, 112, 150), ("tyre", 214, 142, 104), ("barrel", 996, 106, 150), ("tyre", 874, 144, 104)];

    protected override (float Sides, float Below) Overhang => (20, 40);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        Plank(canvas, 250, 102, 380, 58, -3);
        Plank(canvas, 830, 102, 380, 58, 4);
        // Comes last because it spans 330 to 750 and covers the inner ends of the two tilted
        // planks.
        Plank(canvas, 540, 126, 420, 64, 0);
        // Lies within the middle plank, which isn't turned, so the stripes need no turning either.
        StripesLook.Draw(canvas, new(390, 106, 300, 40));
        foreach (var (name, x, y, size) in Props)
        {
            canvas.Oval(x, y + size * 0.42f, size * 0.42f, size * 0.12f, Palette.Ink.Fade(0.27f));
            painter.Picture($"props/{name}", x, y, size);
        }
    }

    /// <summary>
    /// Takes the middle of the plank, and turns it around that point by degrees.
    /// </summary>
    private static void Plank(SKCanvas canvas, float x, float y, float width, float height, float turn)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        var plank = new Box(-width / 2, -height / 2, width, height, 9);
        // A larger plank in ink beneath the real one leaves an outline of 6 units.
        canvas.Fill(plank.Inflate(6), Palette.Ink);
        canvas.Fill(plank, new(Palette.Rgb(0xE0AA70), Palette.Rgb(0xA97040)));
        canvas.Fill(new Box(plank.X + 6, plank.Y + 5, width - 12, height * 0.24f, 6), SKColors.White.Fade(0.24f));
        // One nail near each end, 22 units in: at 168 to either side for a width of 380.
        canvas.Fill(Box.Circle(-width / 2 + 22, 0, 7), Palette.Rgb(0x5A3418));
        canvas.Fill(Box.Circle(width / 2 - 22, 0, 7), Palette.Rgb(0x5A3418));
        canvas.Restore();
    }
}
