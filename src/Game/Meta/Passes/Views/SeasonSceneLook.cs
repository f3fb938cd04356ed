/*
 * Paints a season's scene from a table of colours and picture names, chosen by the place's name.
 * Paint works from back to front: sky and light, far hill, near hill, people, and the things at
 * their feet. Positions are fractions of the height that no title covers, so the scene moves up
 * when Covered grows, while the sizes of the pictures stay the same.
 */
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Passes.Views;

/// <summary>Draws a season as a small scene, with three characters who live there.</summary>
/// <param name="Place">The season's <see cref="BattlePassConfig.PreviewSprite"/>, which names the scene.</param>
internal sealed record SeasonSceneLook(string Place) : Look
{
    /// <summary>
    /// Colours are written as 0xRRGGBB. Things needs at least three names, because Paint reads the
    /// first three by index.
    /// </summary>
    private sealed record Scene(uint Sky, uint Horizon, uint Far, uint Near, uint Light, string Left, string Middle, string Right, params string[] Things);

    /// <summary>
    /// The farm has to stay in the table, since Find falls back on it for an unknown place.
    /// </summary>
    private static readonly Dictionary<string, Scene> Scenes = new()
    {
        ["locations/01-farm"] = new(
            0x2E8BF5, 0xFFE9A8, 0x76B23C, 0xA4D050, 0xFFF6C0, "towers/30-beekeeper", "towers/54-farmer", "towers/38-scarecrow",
            "props/house", "props/pumpkin", "props/sunflower"),
        ["locations/02-city"] = new(
            0x24408A, 0x8FB4E8, 0x3E6A34, 0x6E9A4A, 0x9BE8FF, "towers/21-electrician", "towers/51-tesla-coil",
            "towers/35-senior-electrician", "props/lamp", "props/hydrant", "props/car"),
        ["locations/06-supermarket"] = new(
            0x1B1B52, 0x6A4FB8, 0x30306E, 0x4A4A90, 0xFFD98A, "towers/15-thief", "towers/24-cop", "towers/18-spy", "props/light", "props/cart", "props/milk"),
        ["locations/04-wasteland"] = new(
            0xF08A3A, 0xFFE3A0, 0xC27A3A, 0xE0A458, 0xFFF6C0, "towers/32-mechanic", "towers/27-biker", "towers/49-punk", "props/truck",
            "props/tyre", "props/cactus"),
        ["activities/8-champions-pass"] = new(
            0x24306E, 0xE8A33A, 0x7A2A3E, 0xB8404A, 0xFFE9A0, "towers/39-coach", "towers/29-sniper", "towers/50-hockey-player",
            "props/castle", "props/target", "props/helmet"),
    };

    public float Radius { get; init; }

    /// <summary>The height at the lower edge that a title covers, in canvas units.</summary>
    public float Covered { get; init; }

    /// <summary>
    /// Matches the 3 units by which the ink edge in Paint reaches beyond the box.
    /// </summary>
    protected override (float Sides, float Below) Overhang => (3, 3);

    /// <summary>The pictures of two characters who live in the scene.</summary>
    public static (string Left, string Right) PeopleOf(string place) => (Find(place).Left, Find(place).Right);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        var scene = Find(Place);
        // The lower limit of the free part, on which the heights below are based. With a height of
        // 470 and nothing covered, the far hill lies around 301. At a width of 1080 the people
        // gather around x = 799, at 600 around 300.
        var floor = Height - Covered;
        // The people stand on the right when a title needs the left.
        var middle = Width > 900 ? Width * 0.74f : Width / 2;
        if (Radius > 0) canvas.Fill(new Box(0, 0, Width, Height, Radius).Inflate(3), Palette.Ink);
        // The clip keeps glow, rays and pictures inside the rounded box. It must come after the
        // ink edge, which lies partly outside, and Restore ends it for whatever is painted next.
        canvas.Save();
        canvas.Clip(new Box(0, 0, Width, Height, Radius));
        canvas.Fill(new Box(0, 0, Width, Height), new(Palette.Rgb(scene.Sky), Palette.Rgb(scene.Horizon)));
        canvas.Glow(middle, floor * 0.54f, 420, Palette.Rgb(scene.Light).Fade(0.9f));
        canvas.Rays(middle, floor * 0.54f, 1100, 20, SKColors.White.Fade(0.22f));
        PaintHill(canvas, floor * 0.64f, 60, -20, Palette.Rgb(scene.Far));
        // Painted between the hills, so that the near hill can cover the foot of these two.
        PaintThing(painter, scene.Things[0], middle - 300, floor * 0.56f, 130);
        PaintThing(painter, scene.Things[0], middle + 262, floor * 0.54f, 110);
        PaintHill(canvas, floor * 0.76f, 50, 16, Palette.Rgb(scene.Near));
        painter.Picture(scene.Left, middle - 178, floor * 0.6f, 220);
        painter.Picture(scene.Right, middle + 178, floor * 0.58f, 220);
        painter.Picture(scene.Middle, middle, floor * 0.56f, 290);
        PaintThing(painter, scene.Things[1], middle - 250, floor * 0.82f, 94);
        PaintThing(painter, scene.Things[2], middle - 96, floor * 0.84f, 90);
        PaintThing(painter, scene.Things[1], middle + 130, floor * 0.84f, 80);
        canvas.Restore();
    }

    private static Scene Find(string place) => Scenes.GetValueOrDefault(place) ?? Scenes["locations/01-farm"];

    /// <summary>
    /// Paints a flat shadow first, so that the picture stands on it. For a size of 94, the shadow's
    /// centre is about 40 below the picture's y.
    /// </summary>
    private static void PaintThing(Painter painter, string name, float x, float y, float size)
    {
        painter.Canvas.Oval(x, y + size * 0.43f, size * 0.44f, size * 0.1f, Palette.Ink.Fade(0.27f));
        painter.Picture(name, x, y, size);
    }

    /// <summary>
    /// Fills the ground from a curved ridge down to the lower edge, so a later hill has to be the
    /// nearer one. As y grows downwards, a positive slope lowers the left end and raises the right
    /// one: y = 300 and slope = 16 give 316 and 284. The curve stays below its control points, so
    /// the ridge rises by less than the given amount.
    /// </summary>
    private void PaintHill(SKCanvas canvas, float y, float rise, float slope, SKColor colour)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, Height);
        builder.LineTo(0, y + slope);
        builder.CubicTo(Width * 0.28f, y - rise, Width * 0.7f, y - rise, Width, y - slope);
        builder.LineTo(Width, Height);
        builder.Close();
        using var hill = builder.Detach();
        canvas.Fill(hill, colour);
    }
}
