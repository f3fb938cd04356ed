using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Passes.Views;

/// <summary>Draws a badge with the next level of a pass, or with a gift if the next goal is a chest.</summary>
/// <param name="Level">The number of the level. 0 for the chest after the last level.</param>
public sealed record PassBadgeLook(int Level) : Look
{
    private static readonly Shade Face = new(Palette.Rgb(0x9B62F2), Palette.Rgb(0x5A2BC0));

    public override void Paint(Painter painter)
    {
        var radius = Width / 2;
        PaintHexagon(painter.Canvas, radius, radius, Palette.Yellow.Face, 6);
        PaintHexagon(painter.Canvas, radius, radius - 8, Face, 0);
        if (Level > 0) painter.Write($"{Level}", radius, radius * 1.31f, Lettering.Loud(radius * 0.86f), TextAlign.Centre, Width - 24);
        else painter.Picture("ui/gift", radius, radius, radius * 1.2f);
    }

    private static void PaintHexagon(SKCanvas canvas, float middle, float radius, Shade shade, float outline)
    {
        var corners = new SKPoint[6];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners.Length);
            corners[i] = new(middle + sin * radius, middle - cos * radius);
        }
        canvas.Fill(corners, shade, outline, Palette.Ink);
    }
}

/// <summary>Draws the background of a reward on a track.</summary>
/// <param name="IsGreat">Whether the reward is a great one, which shines more.</param>
internal sealed record PassRewardLook(EPassReward State, bool IsPremium, bool IsGreat) : Look
{
    private const float Radius = 40;

    private static readonly Dictionary<EPassReward, Shade> Free = new()
    {
        [EPassReward.Ahead] = new(Palette.Rgb(0x5A78D6), Palette.Rgb(0x33458C)),
        [EPassReward.Reached] = new(Palette.Rgb(0xFFE9A0), Palette.Rgb(0xF0B850)),
        [EPassReward.Next] = new(Palette.Rgb(0xFFE98A), Palette.Rgb(0xFFB42A)),
        [EPassReward.Taken] = new(Palette.Rgb(0x7FD08A), Palette.Rgb(0x3E9A5A)),
    };

    private static readonly Shade GoldenAhead = new(Palette.Rgb(0x8A5BE0), Palette.Rgb(0x542AA8)),
        GoldenClosed = new(Palette.Rgb(0xB57BFF), Palette.Rgb(0x7030D0));

    private Shade Face => State switch
    {
        EPassReward.Closed => GoldenClosed,
        EPassReward.Ahead when IsPremium => GoldenAhead,
        _ => Free[State],
    };

    protected override (float Sides, float Below) Overhang => (62, 62);

    public override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, Radius));
        if (State == EPassReward.Next) canvas.Shadow(box.Inflate(8), Palette.Rgb(0xFFF3A0).Fade(0.95f), 24);
        else if (IsGreat) canvas.Shadow(box.Inflate(6), Palette.Rgb(0xFFD24A).Fade(0.95f), 18);
        painter.Draw(new PanelLook(Face) { Width = Width, Height = Height, Radius = Radius });
        if (IsPremium)
            canvas.Line(box, 6, IsGreat ? new(Palette.Rgb(0xFFF3A0), Palette.Rgb(0xFFA812)) : new(Palette.Rgb(0xE8B04A), Palette.Rgb(0xA8681A)));
        canvas.Save();
        canvas.Clip(box.Inflate(-6));
        canvas.Rays(98, Height / 2, IsGreat ? 240 : 120, IsGreat ? 18 : 12, SKColors.White.Fade(IsGreat ? 0.4f : 0.3f));
        canvas.Restore();
    }
}

/// <summary>Draws a piece of the line through all levels of a track.</summary>
/// <param name="Filled">How much of the piece is golden, from 0 to 1.</param>
/// <param name="Rises">Whether higher levels are further up, so that the piece is filled from below.</param>
internal sealed record PassLineLook(float Filled, bool Rises = false) : Look
{
    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(new Box(0, 0, Width, Height), Palette.Ink);
        canvas.Fill(new Box(8, 0, Width - 16, Height), Palette.Rgb(0x28377A));
        var top = Rises ? Height * (1 - Filled) : 0;
        canvas.Fill(new Box(8, top, Width - 16, Height * Filled), Palette.Rgb(0xFFC52E));
        canvas.Fill(new Box(16, top, 10, Height * Filled), SKColors.White.Fade(0.45f));
    }
}

/// <summary>Draws a background of one colour, covered with small signs.</summary>
internal sealed record PatternedGroundLook(Shade Colour, string Sign) : Look
{
    public override bool IsOpaque => true;

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(new Box(0, 0, Width, Height), Colour);
        for (var row = 0; row * 140 < Height; row++)
            for (var x = 46 + row % 2 * 70f; x < Width; x += 140)
            {
                canvas.Save();
                canvas.Translate(x, 60 + row * 140);
                canvas.RotateDegrees(-18);
                painter.Picture(Sign, 0, 0, 70, 0.08f, Filters.White);
                canvas.Restore();
            }
    }
}
