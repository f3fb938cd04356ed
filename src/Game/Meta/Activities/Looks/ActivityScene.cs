/*
 * Paints one of several backdrops, chosen by id, at whatever size the look is given. Paint clips
 * the canvas to the scene's box and calls one scene method, which works from back to front: sky
 * and light first, then land, then the objects that stand on it. Positions are mostly fractions of
 * the width and height, and sizes mostly fractions of the height, so the same scene can fill a
 * wide strip or a popup. The scene methods draw past the edges and rely on Paint's clip to cut
 * that off.
 */
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Activities.Looks;

/// <summary>Draws the place where an activity happens. It is the background of the activity's card, and of the top of its screen.</summary>
public sealed record ActivityScene(string Id) : Look
{
    private static readonly SKColor Sun = Palette.Rgb(0xFFF3B8);

    /// <summary>Whether the scene has round corners and a line around it, as in a popup.</summary>
    public bool IsFramed { get; init; }

    /// <summary>
    /// Matches the 6 units by which Paint inflates the box for the line around a framed scene.
    /// Change both together.
    /// </summary>
    protected override (float Sides, float Below) Overhang => IsFramed ? (6, 6) : (0, 0);

    /// <summary>The colours of an activity's ribbon and frame, by the activity's id.</summary>
    public static Tones TonesOf(string id) => id switch
    {
        "heart" => Palette.Red,
        "hill" => Palette.Green,
        "quest" => Palette.Purple,
        "test_site" => Palette.Yellow,
        _ => Palette.Orange,
    };

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        var box = new Box(0, 0, Width, Height, IsFramed ? 38 : 0);
        // The line is a larger box under the scene, of which only the outer 6 units stay visible.
        // It has to be painted before the clip, which would cut it off.
        if (IsFramed) canvas.Fill(box.Inflate(6), Palette.Ink);
        canvas.Save();
        canvas.Clip(box);
        // Ids are compared exactly, so an unknown one, or one in another case, gets the plain
        // light of the default scene.
        switch (Id)
        {
            case "horizon": PaintSunset(painter); break;
            case "hill": PaintMountains(painter); break;
            case "heart": PaintHearts(painter); break;
            case "race_of_champions": PaintStadium(painter); break;
            case "quest": PaintJourney(painter); break;
            case "test_site": PaintLandingSite(painter); break;
            default: PaintLight(canvas, new(Palette.Rgb(0x4B2FB8), Palette.Rgb(0x2BC4E8)), Palette.Rgb(0xBFF6FF)); break;
        }
        canvas.Restore();
    }

    /// <summary>
    /// Fills the whole scene, so it has to come before everything else in it. The rays and the glow
    /// both start from the point x, y.
    /// </summary>
    private void PaintSky(SKCanvas canvas, Shade sky, float x, float y, SKColor light)
    {
        canvas.Fill(new Box(0, 0, Width, Height), sky);
        canvas.Rays(x, y, Width, 22, light.Fade(0.4f), 0.07f);
        canvas.Glow(x, y, Height, light.Fade(0.9f));
    }

    private void PaintSunset(Painter painter)
    {
        var (canvas, x, ground) = (painter.Canvas, Width / 2, Height * 0.66f);
        PaintSky(canvas, new(Palette.Rgb(0xF2506A), Palette.Rgb(0xFFD86A)), x, ground, Sun);
        // The sun's centre lies on the horizon, so the hills, meadow and road have to be painted
        // after it to cover its lower part.
        canvas.Fill(Box.Circle(x, ground, Height * 0.34f), new(Palette.Rgb(0xFFFBDC), Palette.Rgb(0xFFB52E)));
        PaintClouds(painter, 0.7f);
        canvas.Hill(-Width * 0.06f, Width * 0.58f, ground + Height * 0.02f, Height * 0.16f, Height, new(Palette.Rgb(0xC25A8C), Palette.Rgb(0x7A3A78)));
        canvas.Hill(Width * 0.52f, Width * 0.6f, ground + Height * 0.03f, Height * 0.18f, Height, new(Palette.Rgb(0xB04E88), Palette.Rgb(0x6A3474)));
        PaintMeadow(canvas, ground + Height * 0.13f);
        canvas.Road(x, ground + Height * 0.08f, Width * 0.36f, Height + 20);
        painter.Prop("cactus", Width * 0.11f, Height * 0.9f, Height * 0.3f);
        painter.Prop("rock", Width * 0.23f, Height * 0.91f, Height * 0.16f);
        painter.Prop("truck", Width * 0.87f, Height * 0.87f, Height * 0.32f);
        painter.Prop("bone", Width * 0.75f, Height * 0.94f, Height * 0.13f);
    }

    private void PaintMountains(Painter painter)
    {
        var (canvas, ground) = (painter.Canvas, Height * 0.72f);
        PaintSky(canvas, new(Palette.Rgb(0x2E7BF0), Palette.Rgb(0xBFEBFF)), Width / 2, Height * 0.5f, SKColors.White);
        PaintClouds(painter, 0.9f);
        PaintPeak(canvas, Width * 0.16f, Height * 0.3f, Width * 0.26f);
        PaintPeak(canvas, Width * 0.86f, Height * 0.24f, Width * 0.3f);
        canvas.Hill(-Width * 0.04f, Width * 1.1f, ground, Height * 0.1f, Height, new(Palette.Rgb(0x7FB8A8), Palette.Rgb(0x3F7A6E)));
        PaintMeadow(canvas, ground + Height * 0.08f);
        painter.Prop("pine", Width * 0.08f, Height * 0.93f, Height * 0.34f);
        painter.Prop("pine", Width * 0.19f, Height * 0.9f, Height * 0.24f);
        painter.Prop("tent", Width * 0.86f, Height * 0.92f, Height * 0.26f);
    }

    /// <summary>
    /// The tip is at x, y, and the foot is at the bottom of the scene, half to either side of x.
    /// Hills painted later hide the foot.
    /// </summary>
    private void PaintPeak(SKCanvas canvas, float x, float y, float half)
    {
        canvas.Fill([new(x, y), new(x + half, Height), new(x - half, Height)], new(Palette.Rgb(0x8FA2D8), Palette.Rgb(0x4F66A8)));
        // Snow takes the same share, 0.24, of the peak's height and of its half width, so the
        // cap's outer corners lie exactly on the slopes. With a height of 500, y at 150 and half
        // at 260, the cap is 84 high and reaches 62.4 to either side. Changing only one share
        // would move the corners off the slopes.
        var snow = (Height - y) * 0.24f;
        var width = half * 0.24f;
        canvas.Fill(
            [new(x, y), new(x + width, y + snow), new(x + width * 0.3f, y + snow * 0.8f), new(x - width * 0.2f, y + snow * 1.1f), new(x - width, y + snow)],
            SKColors.White);
    }

    private void PaintHearts(Painter painter)
    {
        PaintSky(painter.Canvas, new(Palette.Rgb(0xFF8FA8), Palette.Rgb(0xC22A5C)), Width / 2, Height * 0.55f, Palette.Rgb(0xFFE3E8));
        // Each entry holds x as a fraction of the width, then y and size as fractions of the
        // height.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
        [
            (0.08f, 0.3f, 0.2f),
            (0.2f, 0.7f, 0.14f),
            (0.3f, 0.26f, 0.1f),
            (0.72f, 0.24f, 0.12f),
            (0.82f, 0.68f, 0.16f),
            (0.93f, 0.36f, 0.22f),
        ])
            painter.Picture("effects/heart", Width * x, Height * y, Height * size, 0.6f);
        painter.Canvas.Hill(-Width * 0.04f, Width * 1.1f, Height * 0.82f, Height * 0.08f, Height, new(Palette.Rgb(0xA8234E), Palette.Rgb(0x6E1438)));
    }

    private void PaintStadium(Painter painter)
    {
        var canvas = painter.Canvas;
        PaintSky(canvas, new(Palette.Rgb(0x2E7BF0), Palette.Rgb(0x9BE0FF)), Width / 2, Height * 0.7f, SKColors.White);
        PaintClouds(painter, 0.9f);
        PaintMeadow(canvas, Height * 0.85f);
        painter.Prop("tree", Width * 0.08f, Height * 0.95f, Height * 0.36f);
        painter.Prop("pine", Width * 0.93f, Height * 0.94f, Height * 0.36f);
        painter.Prop("tyre", Width * 0.2f, Height * 0.96f, Height * 0.19f);
        painter.Prop("tyre", Width * 0.8f, Height * 0.96f, Height * 0.19f);
    }

    /// <summary>Draws the scene of the weekly event: a list of quests and a bag of loot.</summary>
    private void PaintJourney(Painter painter)
    {
        PaintLight(painter.Canvas, new(Palette.Rgb(0x9B4DF0), Palette.Rgb(0x4A1FA8)), Palette.Rgb(0xF0C8FF));
        // Leaves room for the activity's own picture: in the middle of a popup, on the left of a screen, and on the right of a card.
        var (size, questsX, questsY, lootX, lootY) = IsFramed ? (0.4f, 0.16f, 0.6f, 0.85f, 0.57f)
            : Width > 3 * Height ? (0.8f, 0.67f, 0.7f, 0.82f, 0.66f)
            : (0.5f, 0.47f, 0.48f, 0.92f, 0.5f);
        // A frame decides before the proportions do. An unframed scene of 1000 by 300 is wider
        // than three times its height, so the quests get size 192 at 670, 210, and the loot gets
        // size 240 at 820, 198.
        Put(painter, "ui/quests", Width * questsX, Height * questsY, Height * size * 0.8f, -12);
        Put(painter, "items/loot", Width * lootX, Height * lootY, Height * size, 8);

        static void Put(Painter painter, string picture, float x, float y, float size, float angle)
        {
            // Moving the origin before turning makes the picture tilt about its own position
            // instead of the corner of the scene. Restoring afterwards keeps the second picture
            // from inheriting the first one's shift and angle.
            painter.Canvas.Save();
            painter.Canvas.Translate(x, y);
            painter.Canvas.RotateDegrees(angle);
            painter.PictureShadow(picture, 0, 0, size);
            painter.Picture(picture, 0, 0, size);
            painter.Canvas.Restore();
        }
    }

    /// <summary>Draws the scene of the test site: a flying saucer over the equipment of a laboratory.</summary>
    private void PaintLandingSite(Painter painter)
    {
        var (canvas, x, floor) = (painter.Canvas, Width / 2, Height * 0.5f);
        PaintSky(canvas, new(Palette.Rgb(0x4A36C8), Palette.Rgb(0x4FB4F0)), x, Height * 0.2f, Palette.Rgb(0xBFE6FF));
        PaintTiles(canvas, Width, floor, Height);
        painter.Prop("satellite", Width * 0.2f, Height * 0.56f, Height * 0.26f);
        painter.Prop("alembic", Width * 0.3f, Height * 0.6f, Height * 0.2f);
        painter.Prop("rocket", Width * 0.72f, Height * 0.58f, Height * 0.28f);
        painter.Prop("microscope", Width * 0.81f, Height * 0.58f, Height * 0.22f);
        painter.Prop("target", Width * 0.91f, Height * 0.62f, Height * 0.28f);
        painter.PictureShadow("summons/robot", Width * 0.1f, Height * 0.46f, Height * 0.3f);
        painter.Picture("summons/robot", Width * 0.1f, Height * 0.46f, Height * 0.3f);
        // One hundredth of the height, so the beam below runs from 22% to 72% of the height and
        // widens from 9 to 26 units on either side.
        var unit = Height * 0.01f;
        canvas.Fill(
            [new(x - 9 * unit, 22 * unit), new(x + 9 * unit, 22 * unit), new(x + 26 * unit, 72 * unit), new(x - 26 * unit, 72 * unit)],
            new(Palette.YellowText.Fade(0.75f), Palette.YellowText.Fade(0.2f)));
        // Comes after the beam, because the hull reaches down to 27 units and so covers the beam's
        // upper end at 22.
        PaintSaucer(canvas, x, 19 * unit, unit);
    }

    /// <summary>Draws a floor of tiles that runs off to the horizon.</summary>
    public static void PaintTiles(SKCanvas canvas, float width, float horizon, float height)
    {
        canvas.Fill(new Box(0, horizon, width, height - horizon), new(Palette.Rgb(0x7F93DC), Palette.Rgb(0x2A3080)));
        // Seventeen lines fan out from the middle, 90 units apart at the horizon and 330 at the
        // bottom, and thicken from 2 to 6 units. These distances are in canvas units and don't
        // grow with the width.
        for (var i = -8; i <= 8; i++)
            canvas.Fill(
                [
                    new(width / 2 + i * 90 - 1, horizon),
                    new(width / 2 + i * 90 + 1, horizon),
                    new(width / 2 + i * 330 + 3, height),
                    new(width / 2 + i * 330 - 3, height),
                ],
                SKColors.White.Fade(0.16f));
        // Each gap is half as large again as the one before, which makes the floor seem to recede.
        // The lines lie 0, 14, 35 and 66.5 units below the horizon, and so on until the height is
        // reached.
        for (var (y, step) = (horizon, 14f); y < height; y += step, step *= 1.5f) canvas.Fill(new Box(0, y, width, 3), SKColors.White.Fade(0.16f));
    }

    private static void PaintSaucer(SKCanvas canvas, float x, float y, float unit)
    {
        // Dark outlines are slightly larger shapes painted first. The dome comes before the hull,
        // so that the hull hides its lower part.
        canvas.Fill(Box.Circle(x, y - 5 * unit, 10 * unit).Inflate(5), Palette.Ink);
        canvas.Fill(Box.Circle(x, y - 5 * unit, 10 * unit), new(Palette.Rgb(0x8FF0FF), Palette.Rgb(0x1E9BE0)));
        canvas.Oval(x, y, 27 * unit + 6, 8 * unit + 6, Palette.Ink);
        canvas.Oval(x, y, 27 * unit, 8 * unit, Palette.Rgb(0x9AA6C4));
        // The lighter top is smaller and raised by 1.4 units, so the darker hull shows as a rim
        // about 3 units deep below and hardly at all above.
        canvas.Oval(x, y - 1.4f * unit, 26 * unit, 6.4f * unit, Palette.Rgb(0xDDE5F6));
        // The lamps follow the curve of the hull: the middle one sits 3 units below its centre,
        // the outermost ones 1 unit.
        for (var i = -2; i <= 2; i++) canvas.Fill(Box.Circle(x + i * 9 * unit, y + (3 - Math.Abs(i)) * unit, 1.7f * unit), Palette.Ink);
    }

    private void PaintLight(SKCanvas canvas, Shade ground, SKColor light)
    {
        PaintSky(canvas, ground, Width / 2, Height * 0.42f, light);
        canvas.Oval(Width / 2, Height * 0.7f, Width * 0.4f, Height * 0.08f, Palette.Ink.Fade(0.35f));
    }

    private void PaintClouds(Painter painter, float alpha)
    {
        painter.Cloud(Width * 0.12f, Height * 0.35f, Height * 0.42f, alpha);
        painter.Cloud(Width * 0.9f, Height * 0.42f, Height * 0.36f, alpha);
    }

    /// <summary>
    /// Starts left of the scene and ends right of it: at a width of 1000, it runs from -20 to 1040,
    /// so the ends of the hill stay out of sight.
    /// </summary>
    private void PaintMeadow(SKCanvas canvas, float y) =>
        canvas.Hill(-Width * 0.02f, Width * 1.06f, y, Height * 0.08f, Height + 40, new(Palette.Rgb(0x9CD45E), Palette.Rgb(0x4F8E3A)));
}
