/*
 * Paints the still background of a battle as one opaque picture. Paint calls its helpers from back
 * to front: ground, blotches and marks, then roads, boards and props, and last the portals, which
 * lie over the starts of the roads. Colours and props come from the Scenery of the location.
 * IsShared changes the road layout, the rim of the upper board, the places of the props and the
 * height of the upper portal.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Battle.View.Board;

/// <summary>Draws the ground of a battle with the scenery, the two boards and the roads.</summary>
/// <param name="IsShared">Whether two partners defend one house. Their roads meet between the boards.</param>
public sealed record GroundLook(ELocationType Location, bool IsShared) : Look
{
    /// <summary>
    /// Five places of 157.6 by three of 138 make a board of 788 by 414, from x 146 to 934. Left and
    /// Right are the middle lines of the roads beside it.
    /// </summary>
    private const float PlaceWidth = 157.6f, PlaceHeight = 138, BoardLeft = 146, OtherTop = 192, OwnTop = 990, RoadWidth = 96, Left = 74,
        Right = 1006, Radius = 64;

    /// <summary>The height of the partner's portal in co-op. It lies below his bar, as his road is shorter than a rival's.</summary>
    private const float PartnerPortal = 352;

    /// <summary>
    /// Middle and size of each prop. The two sets aren't interchangeable: in co-op the shared road
    /// would run into BesideRoads, and otherwise the roads at the sides would run through
    /// BesideBoards.
    /// </summary>
    private static readonly (float X, float Y, float Size)[]
        BesideRoads = [(176, 798, 120), (272, 820, 64)],
        BesideBoards = [(1014, 296, 126), (74, 240, 84), (1014, 440, 96), (1012, 566, 84)];

    private Scenery Place => Scenery.Of(Location);

    public override bool IsOpaque => true;

    /// <summary>Leaves out the lower end of the ground, which the player's controls hide, however hard the ground quakes.</summary>
    protected override (float Sides, float Below) Overhang => (0, -440);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(new Box(0, 0, Width, Height), Place.Ground);
        PaintBlotches(canvas);
        Place.DrawMarks(canvas, Width, Height);
        PaintRoads(canvas);
        PaintBoard(canvas, OtherTop, IsShared ? Palette.PartnerSide : Palette.OtherSide);
        PaintBoard(canvas, OwnTop, Palette.OwnSide);
        // Zip pairs by order and stops at the shorter list, so at most two props stand beside the
        // roads and at most four beside the boards.
        foreach (var ((x, y, size), prop) in (IsShared ? BesideBoards : BesideRoads).Zip(Place.Props)) PaintProp(painter, prop, x, y, size);
        PaintPortal(painter, IsShared ? PartnerPortal : OtherTop + 26);
        PaintPortal(painter, OwnTop + 3 * PlaceHeight - 34);
    }

    private void PaintBlotches(SKCanvas canvas)
    {
        // The fixed seed gives the same blotches on each paint. Another call to the generator in
        // the loop would move the blotches that follow.
        var random = new Random(7);
        for (var i = 0; i < 34; i++)
        {
            var (x, y, radius) = (random.NextSingle() * Width, random.NextSingle() * Height, 40 + random.NextSingle() * 110);
            var colour = (i % 3 == 0 ? Place.Ground.Bottom : Place.Blotch).Fade(0.42f);
            canvas.Oval(x, y, radius, radius * 0.55f, colour);
            canvas.Oval(x + radius * 0.5f, y + radius * 0.2f, radius * 0.6f, radius * 0.35f, colour);
        }
    }

    private static void PaintProp(Painter painter, string name, float x, float y, float size)
    {
        painter.Canvas.Oval(x, y + size * 0.42f, size * 0.42f, size * 0.12f, Palette.Ink.Fade(0.27f));
        painter.Picture($"props/{name}", x, y, size);
    }

    private void PaintRoads(SKCanvas canvas)
    {
        const float otherEnd = OtherTop + 14, ownEnd = OwnTop + 3 * PlaceHeight - 14;
        using var builder = new SKPathBuilder();
        if (IsShared)
        {
            // Both partners' roads bend at y 866 and go on as one: to the right, round a half turn
            // and back along y 730 to x 270.
            const float first = 866, second = 730;
            // Joins the two bends along the left side, from y 802 to 930. Both curve away from the
            // side there and would leave a notch.
            builder.MoveTo(Left, first - Radius);
            builder.LineTo(Left, first + Radius);
            AddStart(builder, PartnerPortal, first);
            AddStart(builder, ownEnd, first);
            builder.LineTo(Right - Radius, first);
            builder.QuadTo(Right, first, Right, (first + second) / 2);
            builder.QuadTo(Right, second, Right - Radius, second);
            builder.LineTo(270, second);
        }
        else
        {
            // Each road passes its board at a distance of 62, at y 668 below the upper board and
            // at y 928 above the lower one, so both run through the gap between the boards.
            AddRoad(builder, otherEnd, OtherTop + 3 * PlaceHeight + 62);
            AddRoad(builder, ownEnd, OwnTop - 62);
        }
        using var roads = builder.Detach();
        PaintRoads(canvas, roads);
    }

    /// <summary>Adds the beginning of a road, along the left side of a board and round its corner.</summary>
    private static void AddStart(SKPathBuilder road, float end, float bend)
    {
        // MoveTo begins a separate line, so several roads fit into one path. The end may lie above
        // or below the bend, and the straight part stops one radius before it on that side: from
        // 206 to a bend at 668 it stops at 604, from 1390 to 928 at 992.
        road.MoveTo(Left, end);
        road.LineTo(Left, bend < end ? bend + Radius : bend - Radius);
        road.QuadTo(Left, bend, Left + Radius, bend);
    }

    /// <summary>Adds a road that leads round a whole board.</summary>
    private static void AddRoad(SKPathBuilder road, float end, float bend)
    {
        // Leaves the pen just past the left corner, from where the rest mirrors it down or up the
        // right side.
        AddStart(road, end, bend);
        road.LineTo(Right - Radius, bend);
        road.QuadTo(Right, bend, Right, bend < end ? bend + Radius : bend - Radius);
        road.LineTo(Right, end);
    }

    private void PaintRoads(SKCanvas canvas, SKPath roads)
    {
        // The same path is stroked again and again, mostly narrower and at another height, so that
        // strips of the earlier colours stay visible as shadow, edge and depth. The order matters,
        // as a wide stroke would cover the narrower ones before it.
        Stroke(RoadWidth + 22, Palette.Ink.Fade(0.24f), 10);
        Stroke(RoadWidth + 18, Place.RoadEdge, 4);
        Stroke(RoadWidth + 18, Place.RoadEdge.Mix(SKColors.White, 0.22f), -1);
        Stroke(RoadWidth, Place.RoadShade.Mix(Palette.Ink, 0.28f), 0);
        Stroke(RoadWidth, Place.RoadShade, 6);
        Stroke(RoadWidth - 14, Place.Road, 5);
        using var dashes = SKPathEffect.CreateDash([26, 30], 0);
        Stroke(10, Place.RoadShade.Mix(Palette.Ink, 0.15f).Fade(0.47f), 4, dashes);

        void Stroke(float width, SKColor colour, float lower, SKPathEffect? effect = null)
        {
            // Dashes need flat ends. Round ones would add 5 at each end of a dash and shrink the
            // gaps from 30 to 20.
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = width,
                StrokeJoin = SKStrokeJoin.Round,
                StrokeCap = effect is null ? SKStrokeCap.Round : SKStrokeCap.Butt,
                Color = colour,
                PathEffect = effect,
            };
            // Save and Restore keep the shifts of the strokes from adding up.
            canvas.Save();
            canvas.Translate(0, lower);
            canvas.DrawPath(roads, paint);
            canvas.Restore();
        }
    }

    private void PaintBoard(SKCanvas canvas, float top, SKColor rim)
    {
        var board = new Box(BoardLeft - 10, top - 10, PlaceWidth * 5 + 20, PlaceHeight * 3 + 20, 34);
        canvas.Shadow(board.Lower(8), Palette.Ink.Fade(0.27f), 8);
        canvas.Fill(board.Inflate(4).Taller(8), Place.Gap);
        canvas.Fill(board.Inflate(4), rim);
        canvas.Fill(board.Inflate(-3), Place.Gap.Mix(Palette.Ink, 0.15f));
        for (var i = 0; i < 15; i++)
        {
            // Counts row by row, five to a row. Tile 7 is column 2 in row 1; the sum 3 is odd, so
            // it gets the other colour.
            var (x, y) = (i % 5, i / 5);
            var tile = new Box(BoardLeft + x * PlaceWidth + 5, top + y * PlaceHeight + 4, PlaceWidth - 10, PlaceHeight - 12, 22);
            var colour = (x + y) % 2 == 0 ? Place.Tile : Place.OtherTile;
            canvas.Fill(tile.Lower(5), Place.Gap.Mix(Palette.Ink, 0.35f));
            canvas.Fill(tile, new(colour.Mix(SKColors.White, 0.25f), colour));
            canvas.Line(tile.Inflate(-2), 3, SKColors.White.Fade(0.47f));
        }
    }

    /// <summary>Paints the portal from which enemies come.</summary>
    private static void PaintPortal(Painter painter, float y)
    {
        var canvas = painter.Canvas;
        canvas.Oval(74, y, 62, 32, Palette.Ink);
        canvas.Oval(74, y, 55, 26, new(Palette.Rgb(0xC478F2), Palette.Rgb(0x5A1FA0)));
        // Moves to the middle of the portal before scaling, so that the picture is flattened in
        // place. Scaling first would shrink y as well and draw it too high.
        canvas.Save();
        canvas.Translate(74, y);
        canvas.Scale(1, 0.45f);
        painter.Picture("effects/portal", 0, 0, 78, 0.55f);
        canvas.Restore();
    }
}
