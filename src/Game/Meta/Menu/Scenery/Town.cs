/*
 * Paints a still town from back to front: two rows of houses, then the ground over their feet,
 * then the props. The houses come from a random generator with a fixed seed, so each painting
 * gives the same skyline.
 */
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>The scenery of the Scout league: a town in ruins at noon.</summary>
internal sealed class Town : Place
{
    public override (SKColor Upper, SKColor Middle, SKColor Horizon) Sky => (Palette.Rgb(0x2E7BF0), Palette.Rgb(0x6FC8FF), Palette.Rgb(0xFFE9B0));

    public override void PaintLand(Painter painter)
    {
        // The far row goes first, paler and taller, so that it still shows above the near one.
        PaintHouses(painter.Canvas, 960, Palette.Rgb(0x7FA6E8).Fade(0.75f), 5, 150, 360);
        PaintHouses(painter.Canvas, 1040, Palette.Rgb(0x5B7FD0).Fade(0.9f), 11, 70, 250);
        PaintGround(
            painter,
            new(Palette.Rgb(0x8FCB5A), Palette.Rgb(0x5F9E3A)),
            new(Palette.Rgb(0xB4E05C), Palette.Rgb(0x6FAE3C)),
            new(Palette.Rgb(0xF0D49A), Palette.Rgb(0xD2A862)),
            Palette.Rgb(0x8A6236));
        PaintProps(
            painter, ("truck", 138, 1170, 170), ("sign", 962, 1156, 130), ("barrel", 890, 1096, 84), ("tree", 40, 1084, 170),
            ("pine", 1040, 1064, 190), ("tent", 270, 1102, 120));
    }

    /// <summary>Paints houses with broken roofs, and some of their windows.</summary>
    private static void PaintHouses(SKCanvas canvas, float ground, SKColor colour, int seed, float least, float most)
    {
        // The order of the calls to this generator shapes the town: one call more or less changes
        // every house after it.
        var random = new Random(seed);
        for (var x = -30f; x < 1100;)
        {
            var (width, height) = (70 + random.NextSingle() * 90, least + random.NextSingle() * (most - least));
            using var builder = new SKPathBuilder();
            // The walls go 200 units below the ground line, where the hills painted later cover
            // their ends.
            builder.MoveTo(x, ground + 200);
            builder.LineTo(x, ground - height);
            // Four points make the ragged roof. Each lies from 18.4 units above the house's height
            // to 27.6 below it, so roofs are more often broken down than up.
            for (var i = 1; i <= 4; i++) builder.LineTo(x + width * i / 4, ground - height + (random.NextSingle() - 0.4f) * 46);
            builder.LineTo(x + width, ground + 200);
            builder.Close();
            using var house = builder.Detach();
            canvas.Fill(house, colour);
            for (var windowY = ground - height + 50; windowY < ground; windowY += 44)
                for (var windowX = x + 14; windowX < x + width - 22; windowX += 30)
                    if (random.NextSingle() > 0.45f) canvas.Fill(new Box(windowX, windowY, 15, 22, 4), SKColors.White.Fade(0.15f));
            // The next house overlaps this one by up to 6 units or leaves a gap of less than 20.
            x += width + random.NextSingle() * 26 - 6;
        }
    }
}
