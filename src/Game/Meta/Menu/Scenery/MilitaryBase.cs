/*
 * Paints the night sky and the base as still pictures, and draws the moving searchlight beams over
 * time in DrawFar. Lamps ties the two together: PaintTower builds a tower around each position,
 * and DrawFar starts a beam at the same point, so moving a lamp moves both. The beams depend only
 * on the given time.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>The scenery of the Veteran league: a base at night.</summary>
internal sealed class MilitaryBase : Place
{
    private static readonly Vector2[] Lamps = [new(150, 700), new(930, 740)];

    public override (SKColor Upper, SKColor Middle, SKColor Horizon) Sky => (Palette.Rgb(0x141E56), Palette.Rgb(0x24408E), Palette.Rgb(0x4A78C0));

    public override Vector2 Sun => new(800, 410);

    public override SKColor Rays => Palette.Rgb(0xA8C8FF).Fade(0.1f);

    public override float Clouds => 0.16f;

    public override SKColorFilter? Tint { get; } = Touch(0x2A4AA8);

    public override bool HasSoftSky => false;

    public override void PaintSky(Painter painter)
    {
        // The fixed seed puts the stars in the same places at each painting.
        var (canvas, random) = (painter.Canvas, new Random(4));
        for (var i = 0; i < 90; i++)
        {
            var size = 1.5f + 3 * random.NextSingle();
            canvas.Oval(random.NextSingle() * 1080, 80 + random.NextSingle() * 800, size, size, SKColors.White.Fade(0.3f + 0.6f * random.NextSingle()));
        }
        canvas.Glow(Sun.X, Sun.Y, 230, Palette.Rgb(0xDCE8FF).Fade(0.55f));
        canvas.Oval(Sun.X, Sun.Y, 88, 88, new(Palette.Rgb(0xFFFFFF), Palette.Rgb(0xC8D6F0)));
        foreach (var (x, y, size) in (ReadOnlySpan<(int, int, int)>)[(-30, -24, 18), (26, 10, 24), (-14, 38, 13), (34, -38, 10)])
            canvas.Oval(Sun.X + x, Sun.Y + y, size, size, Palette.Rgb(0xA8BADC).Fade(0.7f));
    }

    public override void PaintLand(Painter painter)
    {
        var canvas = painter.Canvas;
        // The order is by distance: hills, towers, fence, ground, props. Each step may cover the
        // feet of the one before.
        canvas.Hill(-200, 800, 1000, 190, 1200, Palette.Rgb(0x22366E));
        canvas.Hill(400, 900, 1010, 230, 1200, Palette.Rgb(0x1C2E60));
        foreach (var lamp in Lamps) PaintTower(canvas, lamp);
        for (var x = 10f; x < 1080; x += 106) canvas.Line(x, 1120, x, 950, 8, Palette.Rgb(0x0E1638));
        foreach (var y in (ReadOnlySpan<float>)[965, 1005, 1045]) canvas.Line(0, y, 1080, y, 3, Palette.Rgb(0x0E1638));
        for (var x = 12f; x < 1080; x += 34) canvas.OvalLine(x, 955, 20, 20, 3, Palette.Rgb(0x0E1638));
        PaintGround(
            painter,
            new(Palette.Rgb(0x3E7A66), Palette.Rgb(0x2A5A50)),
            new(Palette.Rgb(0x4A8A6E), Palette.Rgb(0x245048)),
            new(Palette.Rgb(0x98A4B8), Palette.Rgb(0x68748C)),
            Palette.Rgb(0x2E3850));
        PaintProps(
            painter, ("truck", 130, 1180, 180), ("barrel-red", 1000, 1170, 140), ("crate", 150, 1440, 120), ("helmet", 250, 1450, 76), ("bomb", 900, 1440, 84));
    }

    /// <summary>Draws the beams of the searchlights, which move across the sky.</summary>
    public override void DrawFar(Painter painter, double time)
    {
        for (var i = 0; i < Lamps.Length; i++)
        {
            // The angle is in radians from straight up, and positive to the right. The first beam
            // leans right and the second left, so they lean towards each other. With a swing of 0,
            // the middle of the first beam ends near (581, -90), above the upper edge.
            var middle = (i == 0 ? 0.5f : -0.6f) + 0.35f * time.Swing(0.4, i * 2);
            var (left, right) = (Reach(middle - 0.09f), Reach(middle + 0.09f));
            // These are the bounds of the triangle. Comparing only left.X for the left side and
            // right.X for the right side works while the angles stay within a quarter turn of
            // straight up, where the sine grows with the angle.
            var (top, bottom) = (Math.Min(left.Y, right.Y), Math.Max(Lamps[i].Y, Math.Max(left.Y, right.Y)));
            painter.Stroke(new(Math.Min(Lamps[i].X, left.X), top, Math.Max(Lamps[i].X, right.X), bottom))
                .Fill([new(Lamps[i].X, Lamps[i].Y), new(left.X, left.Y), new(right.X, right.Y)], Palette.Rgb(0xFFF6C8).Fade(0.2f));

            Vector2 Reach(float angle) => Lamps[i] + 900 * new Vector2(MathF.Sin(angle), -MathF.Cos(angle));
        }
    }

    private static void PaintTower(SKCanvas canvas, Vector2 lamp)
    {
        var (steel, ground) = (Palette.Rgb(0x141E48), 1110f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            canvas.Line(lamp.X + side * 44, lamp.Y + 40, lamp.X + side * 76, ground, 12, steel);
            // Each brace crosses to the other leg 110 further down. It ends where the next brace
            // from that leg begins, for example 57 from the middle and 170 below the lamp, so both
            // sides together form a row of crosses that widens with the legs.
            for (var i = 0; i < 3; i++)
                canvas.Line(lamp.X + side * (46 + i * 11), lamp.Y + 60 + i * 110, lamp.X - side * (57 + i * 11), lamp.Y + 170 + i * 110, 6, steel);
        }
        // The glow comes before the housing, the lamp and the roof, so that it surrounds them and
        // doesn't wash out their edges.
        canvas.Glow(lamp.X, lamp.Y, 150, Palette.Rgb(0xFFE28A).Fade(0.7f));
        canvas.Fill(new Box(lamp.X - 74, lamp.Y - 44, 148, 92, 8), steel);
        canvas.Fill(new Box(lamp.X - 56, lamp.Y - 26, 112, 44, 6), new(Palette.Rgb(0xFFF6C0), Palette.Rgb(0xFFC84A)));
        canvas.Fill([new(lamp.X - 92, lamp.Y - 40), new(lamp.X, lamp.Y - 96), new(lamp.X + 92, lamp.Y - 40)], steel);
    }
}
