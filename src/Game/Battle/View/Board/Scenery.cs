/*
 * Holds a fixed look for each battle location and paints the pattern on its ground. Of looks up a
 * ready record in the table All, whose rows go through New to turn plain numbers into colours.
 * DrawMarks then either rules a grid of tiles or planks, or scatters small marks, leaving the
 * shape of each to DrawMark. The records are shared by all callers, so changing a Props array
 * would change that location everywhere.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Battle.View.Board;

/// <summary>The pattern that is drawn on the ground of a battle.</summary>
internal enum EMarks
{
    Grass,
    Cracks,
    Pebbles,
    FloorTiles,
    Planks,
}

/// <summary>The colours of the place where a battle happens, and the things that lie about there.</summary>
/// <param name="Props">The pictures of these things, the largest one first.</param>
internal sealed record Scenery(
    Shade Ground, SKColor Blotch, SKColor Road, SKColor RoadShade, SKColor RoadEdge, SKColor Tile, SKColor OtherTile, SKColor Gap, EMarks Marks, string[] Props)
{
    /// <summary>
    /// The numbers follow the parameter order of New, from the ground's top colour to the gap. They
    /// are all of one type, so two swapped colours still compile.
    /// </summary>
    private static readonly Dictionary<ELocationType, Scenery> All = new()
    {
        [ELocationType.Default] = New(
            0xA9D15A, 0x7FB544, 0xC3E070, 0xE9C98C, 0xD2A862, 0x8A6236, 0xF0E0B8, 0xE3CF9E, 0xA88A58, EMarks.Grass, "car", "tyre", "sign", "rock", "barrel"),
        [ELocationType.Farm] = New(
            0xB7D94F, 0x86B93A, 0xD5E86E, 0xC98F52, 0xAE7440, 0x6E4424, 0xF3DFA6, 0xE5CB86, 0xA9834A, EMarks.Grass, "tractor", "pumpkin",
            "hay", "sunflower", "corn"),
        [ELocationType.City] = New(
            0x9FB3C8, 0x7C92AC, 0xB7C8DA, 0x6D7690, 0x596179, 0x3A4058, 0xE3EAF3, 0xCFD9E6, 0x8594AC, EMarks.Cracks, "taxi", "hydrant",
            "light", "sign", "tyre"),
        [ELocationType.Army] = New(
            0xA8B86A, 0x7E9150, 0xBFCB82, 0xCDB98A, 0xB59F6E, 0x6C5C38, 0xD5DDBB, 0xC1CB9F, 0x7C8A58, EMarks.Cracks, "tent", "helmet",
            "satellite", "crate", "barrel-red"),
        [ELocationType.Wasteland] = New(
            0xF0B565, 0xD98E42, 0xF8CB85, 0xB5683A, 0x984F2A, 0x5E2C1A, 0xF7DDB0, 0xEBC68C, 0xB07C46, EMarks.Pebbles, "truck", "skull",
            "cactus", "bone", "tyre"),
        [ELocationType.Villains] = New(
            0x9C7BD0, 0x7453AE, 0xB294E0, 0x5E4A86, 0x4A3870, 0x2A1E4A, 0xD9C6F2, 0xC6AEE6, 0x7D5FAE, EMarks.Cracks, "coffin", "candle",
            "web", "skull", "mushroom"),
        [ELocationType.Supermarket] = New(
            0xF6E3C6, 0xEBCDA2, 0xFFF0DA, 0x7CC4E8, 0x5CA8D4, 0x2F6C98, 0xFFFFFF, 0xEEF3FA, 0xA9B9CE, EMarks.FloorTiles, "cart", "can",
            "milk", "bread", "cheese"),
        [ELocationType.TestSite] = New(
            0xB9C2DC, 0x95A0C2, 0xCBD3E8, 0xFFC93A, 0xF0A51E, 0x4A4668, 0xF0F3FB, 0xDCE2F0, 0x8890B0, EMarks.FloorTiles, "rocket",
            "target", "lamp", "bricks", "petri"),
        [ELocationType.CoopAirport] = New(
            0xA6CBB0, 0x7FAE90, 0xBBDCC4, 0x5F6A86, 0x4C5570, 0x2E3550, 0xDCE8F2, 0xC7D6E4, 0x7F93AC, EMarks.Cracks, "plane", "luggage",
            "tower", "sign", "satellite"),
        [ELocationType.CoopArsenal] = New(
            0xB9A58C, 0x978169, 0xCBB9A2, 0x6E6258, 0x594E46, 0x342C28, 0xE0D8CC, 0xCDC2B2, 0x85786A, EMarks.Cracks, "rocket", "bomb",
            "crate", "target", "barrel-red"),
        [ELocationType.CoopSewer] = New(
            0x7FAE8C, 0x5C8C70, 0x96C2A0, 0x8FDB4A, 0x6DBB34, 0x2F6A2A, 0xC7D8CC, 0xB0C6B8, 0x5E8070, EMarks.Pebbles, "pipe", "plunger",
            "rat", "mushroom", "frog"),
        [ELocationType.CoopLab] = New(
            0xCFE6F2, 0xA9CBE0, 0xE2F2FA, 0x5FD6C8, 0x3FB8AC, 0x1E7078, 0xFFFFFF, 0xEAF4FA, 0x96B4C8, EMarks.FloorTiles, "microscope",
            "alembic", "dna", "petri", "jar"),
        [ELocationType.CoopShip] = New(
            0xC99560, 0xAA7646, 0xD8A876, 0x4FB0E6, 0x3390CC, 0x1A568C, 0xF2DDBC, 0xE4C99E, 0x966A3C, EMarks.Planks, "anchor", "crab", "chest", "fish", "buoy"),
    };

    /// <summary>
    /// Throws for a location without a row in the table, so a new location needs one before it is
    /// used here.
    /// </summary>
    public static Scenery Of(ELocationType location) => All[location];

    public void DrawMarks(SKCanvas canvas, float width, float height)
    {
        // Mixed from the lower ground colour, so the marks suit each location without a colour of
        // their own.
        var colour = Ground.Bottom.Mix(Palette.Ink, 0.35f).Fade(0.43f);
        if (Marks is EMarks.FloorTiles or EMarks.Planks)
        {
            var (column, row) = Marks == EMarks.Planks ? (360f, 80f) : (120f, 120f);
            for (var y = 0f; y < height; y += row)
            {
                canvas.Line(0, y, width, y, 3, colour);
                // Every second row of planks starts half a plank further right, so the joints
                // don't line up: row 0 starts at 0, row 1 (y = 80) at 180, row 2 at 0 again. Tiles
                // always start at 0.
                var start = Marks == EMarks.Planks ? y / row % 2 * column / 2 : 0;
                // The uprights span a full row, so in the last one they can reach below the
                // height: with tiles and a height of 300 they end at 360.
                for (var x = start; x < width; x += column) canvas.Line(x, y, x, y + row, 3, colour);
            }
            return;
        }
        // The fixed seed puts the marks in the same spots on each call with the same size. With a
        // changing seed they would jump whenever the ground is painted again.
        var random = new Random(3);
        // Only the starting point is kept inside the area. A blade of grass that starts at y = 5
        // reaches up to -12.
        for (var i = 0; i < 90; i++) DrawMark(canvas, random.NextSingle() * width, random.NextSingle() * height, colour);
    }

    private void DrawMark(SKCanvas canvas, float x, float y, SKColor colour)
    {
        switch (Marks)
        {
            case EMarks.Grass:
                canvas.Line(x, y, x - 7, y - 13, 5, colour);
                canvas.Line(x + 3, y, x + 3, y - 17, 5, colour);
                canvas.Line(x + 6, y, x + 13, y - 12, 5, colour);
                break;
            case EMarks.Cracks:
                canvas.Line(x, y, x + 14, y + 9, 4, colour);
                canvas.Line(x + 14, y + 9, x + 22, y + 2, 4, colour);
                canvas.Line(x + 14, y + 9, x + 18, y + 21, 4, colour);
                break;
            // Draws pebbles. Tiles and planks don't get here, because DrawMarks returns before it
            // scatters anything, but a new kind of mark without its own case would also become
            // pebbles.
            default:
                canvas.Oval(x, y, 9, 6, colour);
                canvas.Oval(x + 15, y + 5, 5, 4, colour);
                break;
        }
    }

    /// <summary>
    /// The first two colours are joined into the ground's shade; the others are passed on one by
    /// one in the record's order.
    /// </summary>
    private static Scenery New(
        uint top, uint bottom, uint blotch, uint road, uint shade, uint edge, uint tile, uint otherTile, uint gap, EMarks marks, params string[] props) => new(
        new(Palette.Rgb(top), Palette.Rgb(bottom)), Palette.Rgb(blotch), Palette.Rgb(road), Palette.Rgb(shade), Palette.Rgb(edge),
        Palette.Rgb(tile), Palette.Rgb(otherTile), Palette.Rgb(gap), marks, props);
}
