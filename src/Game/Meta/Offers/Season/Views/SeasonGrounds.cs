/*
 * Paints the backdrops of the season offer stages and the band under their descriptions. Each
 * PaintInside first lays the ground, then adds its scenery from back to front, so the order of the
 * calls decides what covers what. Positions are fixed numbers, while the patterns repeat until
 * they reach the stage's width or height.
 */
using Corvane.Engine.Drawing;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Season.Views;

/// <summary>The background of season offers about towers: neighbours look over their fence.</summary>
internal sealed record FenceLook : OfferStageLook
{
    private static readonly (string Tower, float X, float Y)[] Neighbours =
        [("towers/21-electrician", 250, 330), ("towers/07-lumberjack", 700, 330), ("towers/10-mouthpiece", 856, 360), ("towers/01-boy", 96, 372)];

    protected override void PaintInside(Painter painter)
    {
        var canvas = painter.Canvas;
        PaintGround(canvas, new(Palette.Rgb(0x66C2FF), Palette.Rgb(0xD8F4FF)));
        canvas.Rays(Width / 2, 280, 700, 18, SKColors.White.Fade(0.35f));
        painter.Cloud(200, 120, 150);
        painter.Cloud(760, 170, 180);
        canvas.Hill(-60, 620, 400, 120, Height, new(Palette.Rgb(0x9ADB5A), Palette.Rgb(0x5DB030)));
        canvas.Hill(420, 640, 410, 90, Height, new(Palette.Rgb(0x8ACF4E), Palette.Rgb(0x4E9E28)));
        // Painted after the hills and before the fence, so that the rail and pickets cover the
        // lower part of the towers.
        foreach (var (tower, x, y) in Neighbours) painter.Picture(tower, x, y, 210);
        canvas.Fill(new Box(0, 430, Width, 22), new(Palette.Rgb(0xE9C08A), Palette.Rgb(0xB98350)));
        // Pickets are 58 wide and start every 78, which leaves gaps of 20 where the rail shows.
        for (var x = 10f; x < Width; x += 78)
        {
            SKPoint[] picket = [new(x, Height), new(x, 408), new(x + 29, 380), new(x + 58, 408), new(x + 58, Height)];
            canvas.Fill(picket, new Shade(Palette.Rgb(0xFFE3B8), Palette.Rgb(0xD9A468)), 6, Palette.Ink);
        }
    }
}

/// <summary>The background of season offers about heroes: a laid table.</summary>
internal sealed record TableLook : OfferStageLook
{
    private const float Edge = 392, Square = 59;

    protected override void PaintInside(Painter painter)
    {
        var canvas = painter.Canvas;
        PaintGround(canvas, new(Palette.Rgb(0xFFD9A0), Palette.Rgb(0xF2A25C)));
        canvas.Rays(Width / 2, 260, 700, 18, SKColors.White.Fade(0.3f));
        canvas.Glow(Width / 2, 260, 320, SKColors.White.Fade(0.7f), SKColors.White.WithAlpha(0));
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < Width / Square; column++)
                canvas.Fill(
                    new Box(column * Square, Edge + row * Square, Square + 1, Square + 1),
                    (row + column) % 2 == 0 ? Palette.Rgb(0xF25555) : Palette.Rgb(0xFFF4E6));
        canvas.Line(0, Edge, Width, Edge, 8, Palette.Ink);
        // The feet lie between 440 and 466, below the table's edge at 392, so the food stands on
        // the cloth.
        foreach (var (prop, x, foot, size) in ((string, float, float, float)[])
        [
            ("milk", 110, 440, 170),
            ("cheese", 232, 466, 130),
            ("bread", 734, 462, 150),
            ("corn", 850, 446, 160),
        ])
            painter.Prop(prop, x, foot, size);
    }
}

/// <summary>The background of season offers about gear: a workshop's wall with holes for hooks.</summary>
internal sealed record PegboardLook : OfferStageLook
{
    protected override void PaintInside(Painter painter)
    {
        var canvas = painter.Canvas;
        PaintGround(canvas, new(Palette.Rgb(0xE3B57E), Palette.Rgb(0xB67F48)));
        for (var y = 40; y < Height; y += 58)
            for (var x = 36; x < Width; x += 58) canvas.Fill(Box.Circle(x, y, 6), Palette.Rgb(0x7A4E28).Fade(0.6f));
        // Comes after the holes, so that it also pales those behind the goods in the middle.
        canvas.Glow(Width / 2, 290, 420, SKColors.White.Fade(0.45f), SKColors.White.WithAlpha(0));
    }
}

/// <summary>A dark band behind the description of an offer, which keeps it readable on any stage.</summary>
internal sealed record DescriptionLook : Look
{
    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        painter.Canvas.Save();
        // The clip starts one height above the band, so its upper round corners fall outside and
        // only the lower ones are cut. A band 66 high is clipped from -66 to 66.
        painter.Canvas.Clip(new Box(0, -Height, Width, 2 * Height, OfferStageLook.Radius));
        painter.Canvas.Fill(new Box(0, 0, Width, Height), Palette.Ink.Fade(0.62f));
        // Ends the clip, which would otherwise also cut whatever is painted next on this canvas.
        painter.Canvas.Restore();
    }
}
