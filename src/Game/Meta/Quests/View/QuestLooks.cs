/*
 * Paints the tiles, rows and steps that the quest cells are made of. Each look is a record that
 * holds what to show and paints itself from its current Width and Height, so one look fits several
 * sizes. QuestCell picks an EQuestState once and hands it to QuestRowLook, which turns it into
 * colours. StepLook relies on the Tick extension at the end for its finished steps.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Quests.View;

/// <summary>The states of a quest that its row shows in different colours.</summary>
public enum EQuestState
{
    /// <summary>
    /// The state that remains when a quest is not locked, claimable or premium. QuestRowLook has no
    /// case for it and colours it through the default arms.
    /// </summary>
    UnderWay,

    /// <summary>The reward can be claimed.</summary>
    Ready,

    /// <summary>The reward needs the golden side of the pass, or the ticket of the weekly event.</summary>
    Golden,

    /// <summary>Locked: the player can't start the quest yet.</summary>
    Ahead,
}

internal sealed record QuestRowLook(EQuestState State) : Look
{
    private static readonly Shade Ready = new(Palette.Rgb(0xFFF3A8), Palette.Rgb(0xFFCF3F)),
        Golden = new(Palette.Rgb(0xEFD0FF), Palette.Rgb(0xC98BF2)),
        Ahead = new(Palette.Rgb(0x5573C8), Palette.Rgb(0x3B53A4));

    /// <summary>
    /// Paint goes beyond the row: the ink outline reaches 5 units out, and the shadow of a ready
    /// row starts from a box that is 6 units larger.
    /// </summary>
    protected override (float Sides, float Below) Overhang => (30, 30);

    public override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, 34));
        if (State == EQuestState.Ready) canvas.Shadow(box.Inflate(6), Palette.YellowText.Fade(0.9f), 14);
        // Painted from back to front: outline, darker base, then the face. Another order would
        // hide the base or the outline.
        canvas.Fill(box.Inflate(5), Palette.Ink);
        canvas.Fill(box, State switch
        {
            EQuestState.Ready => Palette.Rgb(0xD88A10),
            EQuestState.Golden => Palette.Rgb(0x8F45C2),
            EQuestState.Ahead => Palette.Rgb(0x27397A),
            _ => Palette.Rgb(0xC9A777),
        });
        // The face is 8 units shorter than the base, so a strip of the darker colour stays visible
        // below it as a raised edge.
        var face = new Box(0, 0, Width, Height - 8, 34);
        canvas.Fill(face, State switch { EQuestState.Ready => Ready, EQuestState.Golden => Golden, EQuestState.Ahead => Ahead, _ => Palette.Paper });
        canvas.Line(face, 4, new(SKColors.White.Fade(State == EQuestState.Ahead ? 0.3f : 0.9f), SKColors.White.WithAlpha(0)), 80);
    }
}

/// <summary>Draws the picture of a quest on a coloured tile.</summary>
internal sealed record QuestIconLook(string Picture, Tones Tones) : Look
{
    public override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, Height * 0.2f));
        canvas.Fill(box, Tones.Face, 5, Palette.Ink);
        // The clip keeps the rays inside the rounded corners. It is lifted before the shine and
        // the picture, so that it doesn't cut them.
        canvas.Save();
        canvas.Clip(box);
        canvas.Rays(Width / 2, Height / 2, Width, 12, SKColors.White.Fade(0.16f));
        canvas.Restore();
        canvas.Line(box, 4, new(Tones.Shine, Tones.Shine.WithAlpha(0)), Height * 0.6f);
        painter.PictureShadow(Picture, Width / 2, Height / 2, Height * 0.76f, 5);
        painter.Picture(Picture, Width / 2, Height / 2, Height * 0.76f);
    }
}

/// <summary>Draws one step of several, with its number, or with a tick if it is done. The current step is highlighted.</summary>
internal sealed record StepLook(int Number, bool IsDone, bool IsNow) : Look, IText
{
    /// <summary>
    /// Matches what Paint shows: a finished step has a tick and no number.
    /// </summary>
    string IText.Text => IsDone ? "" : $"{Number}";

    public override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, Height / 2));
        // IsDone is checked before IsNow, so a finished step stays green even if it is also the
        // current one.
        canvas.Fill(box, IsDone ? Palette.Green.Face : IsNow ? Palette.Yellow.Face : Palette.DarkPanel, 5, Palette.Ink);
        canvas.Fill(new Box(Height * 0.3f, 4, Width - Height * 0.6f, Height * 0.28f, Height * 0.14f), SKColors.White.Fade(IsDone || IsNow ? 0.4f : 0.12f));
        if (IsDone) canvas.Tick(Width / 2, Height / 2, Height * 0.5f);
        else painter.Write($"{Number}", Width / 2, Height / 2 + Height * 0.25f, Lettering.Loud(Height * 0.7f), TextAlign.Centre);
    }
}

internal static class Ticks
{
    /// <summary>
    /// The point (x, y) is the middle and size scales both the shape and the stroke. A step 50
    /// units high passes 25, so the tick runs from x - 10.5 to x + 11.25 with a stroke of 5.5. Y
    /// grows downwards, so the middle point is the lowest.
    /// </summary>
    public static void Tick(this SKCanvas canvas, float x, float y, float size)
    {
        using var paint = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = size * 0.22f,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using var path = new SKPathBuilder();
        path.MoveTo(x - size * 0.42f, y + size * 0.02f);
        path.LineTo(x - size * 0.1f, y + size * 0.32f);
        path.LineTo(x + size * 0.45f, y - size * 0.32f);
        using var tick = path.Detach();
        canvas.DrawPath(tick, paint);
    }
}
