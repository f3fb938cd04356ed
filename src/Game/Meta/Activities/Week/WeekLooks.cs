using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Activities.Week;

/// <summary>Draws the number of a track's step as a coin, which is golden if the step's loot is reached.</summary>
internal sealed record StepCoinLook(int Number, bool IsReached) : Look
{
    private static readonly Shade Gold = new(Palette.Rgb(0xFFE876), Palette.Rgb(0xF9A616)), Ahead = new(Palette.Rgb(0x7A5BE0), Palette.Rgb(0x4A349E));

    public override void Paint(Painter painter)
    {
        var (canvas, x, y, radius) = (painter.Canvas, Width / 2, Height / 2, Height / 2);
        canvas.Fill(Box.Circle(x, y, radius + 6), Palette.Ink);
        canvas.Fill(Box.Circle(x, y, radius), IsReached ? Gold : Ahead);
        canvas.Line(Box.Circle(x, y, radius * 0.82f), 4, new(SKColors.White.Fade(IsReached ? 0.75f : 0.35f), SKColors.White.Fade(0.15f)));
        painter.Write($"{Number}", x, y + Height * 0.18f, Lettering.Loud(Height * 0.5f), TextAlign.Centre, Width * 0.8f);
    }
}

/// <summary>Draws the tab of the selected day, in one piece with the sheet of quests below it.</summary>
internal sealed record OpenDayLook(string Name, string Note) : Look, IText
{
    string IText.Text => Name;

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.ClipRect(new(-8, -8, Width + 8, Height));
        var box = new Box(0, 0, Width, Height + 50, 34);
        canvas.Fill(box, Palette.Paper.Top, 6, Palette.Ink);
        canvas.Line(box, 4, new(SKColors.White.Fade(0.9f), SKColors.White.WithAlpha(0)), 90);
        canvas.Restore();
        painter.Write(Name, Width / 2, Note.Length > 0 ? 64 : 84, Lettering.Loud(52), TextAlign.Centre, Width - 24);
        if (Note.Length > 0) painter.Write(Note, Width / 2, 104, Lettering.Plain(34, Palette.PaperText), TextAlign.Centre, Width - 24);
    }
}

/// <summary>The state of a step on the track of the weekly event.</summary>
internal enum EWeekStep
{
    Ahead,

    /// <summary>The reward can be claimed: the loot is reached, and all rewards before it are claimed.</summary>
    Ready,

    Taken,
}

/// <summary>Draws the field of a reward beside the track of the weekly event.</summary>
internal sealed record WeekRewardLook(EWeekStep State) : Look
{
    private static readonly Shade Taken = new(Palette.Rgb(0x7FD08A), Palette.Rgb(0x3D9A57)),
        Ready = new(Palette.Rgb(0xFFEE92), Palette.Rgb(0xFFB62E)),
        Ahead = new(Palette.Rgb(0x5C44B4), Palette.Rgb(0x3E2E90));

    protected override (float Sides, float Below) Overhang => (48, 60);

    public override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, 34));
        if (State == EWeekStep.Ready) canvas.Shadow(box.Inflate(8), Palette.YellowText.Fade(0.9f), 20);
        else canvas.Shadow(box.Lower(10), Palette.Ink.Fade(0.4f), 10);
        canvas.Fill(box, State switch { EWeekStep.Taken => Taken, EWeekStep.Ready => Ready, _ => Ahead }, 6, Palette.Ink);
        canvas.Save();
        canvas.Clip(box);
        canvas.Rays(Width * 0.26f, Height / 2, Width * 0.6f, 14, SKColors.White.Fade(State == EWeekStep.Ahead ? 0.08f : 0.2f));
        canvas.Restore();
        canvas.Line(box, 4, new(SKColors.White.Fade(0.6f), SKColors.White.Fade(0.08f)), 140);
    }
}
