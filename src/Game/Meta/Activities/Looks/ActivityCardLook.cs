using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Activities.Looks;

/// <summary>Draws the card of an open activity: its scene in a frame, with its name at the foot.</summary>
internal sealed record ActivityCardLook(string Id, string Name) : Look, IText
{
    /// <summary>Whether the card is darkened, because the player has completed the activity.</summary>
    public bool IsOver { get; init; }

    /// <summary>The height that stays free below the name, in canvas units.</summary>
    public float Foot { get; init; }

    string IText.Text => Name;

    protected override (float Sides, float Below) Overhang => (36, 40);

    public override void Paint(Painter painter)
    {
        var (canvas, tones) = (painter.Canvas, ActivityScene.TonesOf(Id));
        var large = Height > 350;
        var box = new Box(0, 0, Width, Height, 36);
        var inside = box.Inflate(-8) with { Radius = 28 };
        CardFrame.Paint(canvas, box, new(tones.Shine, tones.Full));
        canvas.Save();
        canvas.Clip(inside);
        painter.Draw(new ActivityScene(Id) { Width = Width, Height = Height });
        if (IsOver) canvas.Fill(box, Palette.Ink.Fade(0.5f));
        canvas.Fill(new Box(0, Height * 0.54f, Width, Height * 0.46f), new(Palette.Ink.WithAlpha(0), Palette.Ink.Fade(0.72f)));
        canvas.Restore();
        CardFrame.PaintEdge(canvas, inside);
        var size = large ? 66 : 44;
        painter.Write(Name, large ? 34 : 26, Height - Foot - (large ? 102 : 30), Lettering.Loud(size), TextAlign.Left, Width - 60);
    }
}

/// <summary>Draws the small card of an activity that comes later.</summary>
/// <param name="IsOpen">Whether the player's rank is high enough. Otherwise, the card shows a lock.</param>
internal sealed record ComingCardLook(string Picture, string Name, bool IsOpen) : Look, IText
{
    private const float Foot = 172;

    private static readonly Shade Open = new(Palette.Rgb(0x5A7AD8), Palette.Rgb(0x33409A)), Shut = new(Palette.Rgb(0x4A5586), Palette.Rgb(0x272F5C));

    string IText.Text => Name;

    protected override (float Sides, float Below) Overhang => (30, 34);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        var box = new Box(0, 0, Width, Height, 34);
        var inside = box.Inflate(-7) with { Radius = 27 };
        CardFrame.Paint(canvas, box, new(Palette.Rgb(0x7C93DC), Palette.Rgb(0x33458C)));
        canvas.Save();
        canvas.Clip(inside);
        canvas.Fill(box, IsOpen ? Open : Shut);
        canvas.Rays(Width / 2, 104, 260, 14, SKColors.White.Fade(0.13f));
        canvas.Oval(Width / 2, 168, 92, 15, Palette.Ink.Fade(0.4f));
        painter.Picture(Picture, Width / 2, 96, 150, 1, IsOpen ? null : Filters.NotFound);
        canvas.Fill(new Box(0, Foot, Width, Height), Palette.Rgb(0x1D2450).Fade(0.78f));
        canvas.Fill(new Box(0, Foot, Width, 4), SKColors.White.Fade(0.25f));
        canvas.Restore();
        CardFrame.PaintEdge(canvas, inside);
        if (!IsOpen) painter.Picture("ui/lock", Width / 2, 104, 92);
        painter.Write(Name, Width / 2, 209, Lettering.Loud(30), TextAlign.Centre, Width - 40);
    }
}

/// <summary>Draws the raised frame of an activity's card.</summary>
internal static class CardFrame
{
    /// <summary>Paints the frame and its shadow, before the picture inside.</summary>
    public static void Paint(SKCanvas canvas, Box box, Shade rim)
    {
        canvas.Shadow(box.Lower(12), Palette.Ink.Fade(0.43f), 12);
        canvas.Fill(box, rim, 6, Palette.Ink);
    }

    /// <summary>Paints the light along the inner edge of the frame, after the picture inside.</summary>
    public static void PaintEdge(SKCanvas canvas, Box inside) =>
        canvas.Line(inside, 4, new(SKColors.White.Fade(0.5f), SKColors.White.Fade(0.05f)), Math.Min(inside.Height, 160));
}
