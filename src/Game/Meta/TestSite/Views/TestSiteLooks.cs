/*
 * Paints the test site's backgrounds, empty card slots and team rows. Each look is a record whose
 * parameters hold the state it depends on, so a view changes its picture by assigning a new look,
 * as DreamTeamScreen does with TeamLook. Paint works from Width and Height, and its later calls
 * cover the earlier ones, so their order matters.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Meta.Activities.Looks;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.TestSite.Views;

/// <summary>Draws the hall of the test site, with three towers who stand for the week's mode.</summary>
internal sealed record TestSiteSceneLook(ETestSiteMode Mode) : Look
{
    /// <summary>
    /// The distance between the lines of the wall's grid. The first line lies half a tile, 48, from
    /// the edge.
    /// </summary>
    private const float Tile = 96;

    protected override (float Sides, float Below) Overhang => (0, 0);

    /// <summary>Returns the pictures of the towers who stand for a mode.</summary>
    public static (string Left, string Middle, string Right) FiguresOf(ETestSiteMode mode) => mode switch
    {
        ETestSiteMode.DreamTeam => ("towers/40-artificial-intelligence", "towers/17-sheriff", "towers/51-tesla-coil"),
        ETestSiteMode.ClonesWar => ("towers/11-scientist", "towers/11-scientist", "towers/11-scientist"),
        _ => ("towers/53-predictor", "towers/28-general", "towers/37-metalman"),
    };

    public override void Paint(Painter painter)
    {
        // The wall takes the upper 80% of the height, and the floor the rest.
        var (canvas, floor) = (painter.Canvas, Height * 0.8f);
        canvas.Save();
        // The glow and the towers near the right edge can reach beyond the bounds, and Overhang
        // reserves no room for that, so they are cut off here.
        canvas.ClipRect(new(0, 0, Width, Height));
        canvas.Fill(new Box(0, 0, Width, Height), new(Palette.Rgb(0xB9C6E8), Palette.Rgb(0xEFF4FF)));
        for (var x = Tile / 2; x < Width; x += Tile) canvas.Fill(new Box(x, 0, 4, floor), Palette.Rgb(0x8FA2D0).Fade(0.45f));
        for (var y = Tile / 2; y < floor; y += Tile) canvas.Fill(new Box(0, y, Width, 4), Palette.Rgb(0x8FA2D0).Fade(0.45f));
        canvas.Glow(Width * 0.74f, Height * 0.55f, 380, SKColors.White.Fade(0.9f));
        canvas.Fill(new Box(0, floor, Width, Height - floor), new(Palette.Rgb(0x8C9AC8), Palette.Rgb(0x6A78AC)));
        var (left, middle, right) = FiguresOf(Mode);
        // The middle tower comes last and is larger, so that it stands in front of its two
        // neighbours.
        foreach (var (picture, x, size) in new[] { (left, 0.58f, 165f), (right, 0.91f, 165f), (middle, 0.745f, 215f) })
        {
            canvas.Oval(Width * x, floor + 22, size * 0.36f, 14, Palette.Ink.Fade(0.3f));
            // Half the size is taken off so that towers of both sizes stand on the same line, 26
            // below the floor's edge. The shadow is painted before the tower and so lies under it.
            painter.Picture(picture, Width * x, floor + 26 - size / 2, size);
        }
        canvas.Restore();
    }
}

/// <summary>Draws the background of the screens on which the player chooses his team.</summary>
internal sealed record DraftGroundLook : Look
{
    /// <summary>
    /// Holds because Paint first fills the whole area with solid colours. Keep that fill if the
    /// drawing changes.
    /// </summary>
    public override bool IsOpaque => true;

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var (canvas, horizon) = (painter.Canvas, Height * 0.46f);
        canvas.Fill(new Box(0, 0, Width, Height), new(Palette.Rgb(0x3558D8), Palette.Rgb(0x2A2F8F)));
        canvas.Rays(Width / 2, horizon * 0.75f, Height, 24, SKColors.White.Fade(0.12f));
        ActivityScene.PaintTiles(canvas, Width, horizon, Height);
    }
}

/// <summary>Draws an empty place for a card that is still to be chosen.</summary>
internal sealed record EmptySlotLook(bool IsNext, string Sign) : Look
{
    public override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, 22));
        // Glow, border and face are stacked from back to front, and the face leaves only a rim of
        // the border visible: 6 wide for the next slot, 4 for the others.
        if (IsNext) canvas.Shadow(box.Inflate(8), Palette.YellowText, 10);
        canvas.Fill(box.Inflate(IsNext ? 6 : 4), IsNext ? Palette.Ink : Palette.Rgb(0x5B78D8));
        canvas.Fill(box, IsNext ? Palette.Yellow.Face : new(Palette.Rgb(0x35499A), Palette.Rgb(0x2A3A82)));
        var size = Width * 0.62f;
        // The sign is moved down from the middle in proportion to its size. A slot 144 wide gets
        // letters of about 89, moved by about 32.
        painter.Write(Sign, Width / 2, Height / 2 + 0.36f * size, Lettering.Loud(size, IsNext ? SKColors.White : Palette.Rgb(0x8FA8F0)));
    }
}

/// <summary>Draws the background of a team that the player can choose.</summary>
internal sealed record TeamLook(bool IsChosen) : Look
{
    /// <summary>
    /// Leaves room for the glow of a chosen team, which starts 10 outside the panel and spreads
    /// from there. A wider glow needs larger values here.
    /// </summary>
    protected override (float Sides, float Below) Overhang => (44, 56);

    public override void Paint(Painter painter)
    {
        if (IsChosen) painter.Canvas.Shadow(new Box(0, 0, Width, Height, 40).Inflate(10), Palette.YellowText, 16);
        painter.Draw(new PanelLook(IsChosen ? Palette.Yellow.Face : Palette.Panel) { Width = Width, Height = Height, Radius = 40 });
        // Inset by 18 on each side, so that the panel beneath stays visible as a frame.
        painter.Canvas.Fill(new Box(18, 18, Width - 36, Height - 36, 28), IsChosen ? Palette.Yellow.Lip.Fade(0.35f) : Palette.Well);
    }
}
