/*
 * Paints the co-op screen's backgrounds, road, stage numbers, chapter titles and boss scenes. Each
 * look is a record that holds just the values its picture depends on and draws itself in Paint
 * from its current Width and Height. The looks that depend on a location take their colours and
 * props from Scenery.Of, so a chapter's ground, its road and its stage scenes match. Shapes are
 * layered from back to front, which makes the order of the calls in Paint matter.
 */
using Corvane.Battle.View.Board;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Coop;

/// <summary>Draws the background of the co-op screen's title.</summary>
internal sealed record CoopHeaderLook : Look
{
    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(new Box(0, 0, Width, Height), new(Palette.Rgb(0x5FD69A), Palette.Rgb(0x1B7C8C)));
        // The rays are 900 long and would reach far beyond the title, so they are clipped to it.
        // Restore lifts the clip again for whatever is drawn next.
        canvas.Save();
        canvas.ClipRect(new(0, 0, Width, Height));
        canvas.Rays(Width / 2, Height * 0.7f, 900, 22, SKColors.White.Fade(0.2f), 0.1f);
        canvas.Glow(Width / 2, Height * 0.7f, 260, SKColors.White.Fade(0.5f));
        canvas.Restore();
    }
}

/// <summary>Draws the ground behind an unfolded chapter, which depends on its location.</summary>
internal sealed record ChapterGroundLook(ELocationType Location) : Look
{
    public override bool IsOpaque => true;

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var place = Scenery.Of(Location);
        painter.Canvas.Fill(new Box(0, 0, Width, Height), place.Ground);
        // The fixed seed gives the same blotches on each paint. Without it the ground would change
        // whenever it is drawn again.
        var random = new Random(5);
        for (var i = 0; i < 26; i++)
        {
            // The three numbers must be drawn in this order, or the pattern changes. The radius
            // lies between 50 and 170, and the oval is half as high as it is wide.
            var (x, y, radius) = (random.NextSingle() * Width, random.NextSingle() * Height, 50 + random.NextSingle() * 120);
            painter.Canvas.Oval(x, y, radius, radius * 0.5f, place.Blotch.Fade(0.35f));
        }
        place.DrawMarks(painter.Canvas, Width, Height);
    }
}

/// <summary>Draws the road along the stages of a chapter.</summary>
internal sealed record RoadLook(ELocationType Location) : Look
{
    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var (canvas, place) = (painter.Canvas, Scenery.Of(Location));
        canvas.Fill(new Box(0, 0, Width, Height), place.RoadEdge);
        // Covers all but 8 units on each side, which stay visible as the road's edges.
        canvas.Fill(new Box(8, 0, Width - 16, Height), place.Road);
        // Dashes of 30 units with gaps of 26: they start at 12, 68, 124 and so on.
        for (var y = 12f; y < Height; y += 56) canvas.Fill(new Box(Width / 2 - 5, y, 10, 30, 4), SKColors.White.Fade(0.6f));
    }
}

/// <summary>Draws the number of a stage in a circle on the road.</summary>
internal sealed record StageNumberLook(int Number, Tones Tones) : Look
{
    public override void Paint(Painter painter)
    {
        var radius = Width / 2;
        painter.Canvas.Fill(Box.Circle(radius, radius, radius), Palette.Ink);
        // The face is 6 units smaller than the ink circle beneath it, which leaves an ink border
        // of that width.
        painter.Canvas.Fill(Box.Circle(radius, radius, radius - 6), Tones.Face);
        painter.Canvas.OvalLine(radius, radius, radius - 15, radius - 15, 3, Tones.Shine.Fade(0.7f));
        // The text's size and position follow the radius. In a circle 132 wide, the radius is 66,
        // the text size 72.6, and the text is written 26.4 below the centre.
        painter.Write($"{Number}", radius, radius + radius * 0.4f, Lettering.Loud(radius * 1.1f));
    }
}

/// <summary>Draws the title of a chapter, with an arrow that shows whether it can be folded or unfolded.</summary>
internal sealed record ChapterLook(string Picture, string Number, string Name, bool IsOpen) : FaceLook, IText
{
    string IText.Text => Number;

    /// <summary>
    /// Number receives the whole localized chapter text with the number filled in, not the bare
    /// number. The look doesn't follow the panel's state, so a new one has to be made whenever the
    /// chapter is folded or unfolded.
    /// </summary>
    public static ChapterLook Of(CoopChapterUIConfig chapter, LocalizationManager texts, bool isOpen) => new(
        chapter.Ribbon,
        texts.GetLocalization("COOP_SCREEN_CHAPTER_TEXT").With(chapter.Number).ToUpper(texts),
        texts.GetLocalization(chapter.NameKey).ToUpper(texts),
        isOpen)
    {
        Tones = isOpen ? Palette.Orange : Palette.Navy, Lip = 8, Radius = 34,
    };

    public override void Paint(Painter painter)
    {
        var (canvas, tones) = (painter.Canvas, Colours);
        canvas.Fill(Face, tones.Face);
        canvas.Line(Face.Inflate(-3), 5, new(tones.Shine.Fade(0.8f), tones.Shine.Fade(0)), Height * 0.6f);
        painter.Picture(Picture, 70, Height / 2, 104);
        painter.Write(Number, 144, Height * 0.42f, Lettering.Loud(32, IsOpen ? Palette.YellowText : Palette.SoftText), TextAlign.Left);
        painter.Write(Name, 144, Height * 0.83f, Lettering.Loud(44), TextAlign.Left, 340);
        // The arrow points up if the chapter can be folded.
        var (x, y, tip) = (Width - 56, Height / 2, IsOpen ? -13f : 13f);
        // The wide ink stroke goes first; the white one over it leaves 6 units of ink on each
        // side, (26 - 14) / 2.
        foreach (var (width, colour) in (ReadOnlySpan<(float, SKColor)>)[(26, Palette.Ink), (14, SKColors.White)])
        {
            canvas.Line(x - 22, y - tip, x, y + tip, width, colour);
            canvas.Line(x, y + tip, x + 22, y - tip, width, colour);
        }
    }
}

/// <summary>Draws the scene in which a stage's bosses stand.</summary>
/// <param name="HasWords">Whether texts are shown on the left side, so that the scene moves to the right.</param>
internal sealed record StageSceneLook(ELocationType Location, bool HasWords) : Look
{
    public override void Paint(Painter painter)
    {
        var (canvas, place) = (painter.Canvas, Scenery.Of(Location));
        var box = new Box(0, 0, Width, Height, 36);
        canvas.Fill(box.Inflate(5), Palette.Ink);
        canvas.Save();
        canvas.Clip(box);
        canvas.Fill(box, new(Palette.Rgb(0xFF9A6A), Palette.Rgb(0xFFDDAE)));
        canvas.Rays(Width * (HasWords ? 0.62f : 0.5f), Height * 0.8f, Width, 20, SKColors.White.Fade(0.28f), 0.1f);
        canvas.Fill(new Box(0, Height * 0.78f, Width, Height * 0.22f), place.Ground);
        // X is a fraction of the width and Size one of the height. Prop is an index into the
        // location's props, so each location shown here needs at least three. With texts, the two
        // left props move towards the middle to keep the words free.
        ReadOnlySpan<(float X, float Size, int Prop)> props = HasWords
            ? [(0.42f, 0.44f, 0), (0.5f, 0.3f, 1), (0.94f, 0.36f, 2)]
            : [(0.1f, 0.46f, 0), (0.19f, 0.3f, 1), (0.9f, 0.4f, 2)];
        foreach (var (x, size, prop) in props)
        {
            canvas.Oval(Width * x, Height * 0.9f, Height * size * 0.45f, Height * 0.04f, Palette.Ink.Fade(0.25f));
            // The centre is raised by half the size, so props of any size stand on the line at 0.9
            // of the height, where their shadows lie. A size of 0.44 gives a centre at 0.68.
            painter.Picture($"props/{place.Props[prop]}", Width * x, Height * (0.9f - size / 2), Height * size);
        }
        canvas.Restore();
    }
}
