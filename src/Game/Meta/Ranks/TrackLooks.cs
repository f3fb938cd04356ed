using Corvane.Data.Records;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Ranks;

/// <summary>Draws a piece of the line through all steps of the rating track, filled from below.</summary>
/// <param name="Now">How much of the piece the player's rating fills, from 0 to 1.</param>
/// <param name="Best">How much of the piece the best rating of the season fills, from 0 to 1.</param>
internal sealed record TrackLineLook(float Now, float Best) : Look
{
    private static readonly SKColor Empty = Palette.Rgb(0x28377A), Grey = Palette.Rgb(0x9FB0D0), Yellow = Palette.Rgb(0xFFBC26);

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        painter.Canvas.Fill(new Box(0, 0, Width, Height), Palette.Ink);
        Fill(1, Empty);
        Fill(Best, Grey);
        Fill(Now, Yellow);
        painter.Canvas.Fill(new Box(16, Height * (1 - Now), 12, Height * Now), SKColors.White.Fade(0.5f));

        void Fill(float share, SKColor colour) => painter.Canvas.Fill(new Box(8, Height * (1 - share), Width - 16, Height * share), colour);
    }
}

/// <summary>Draws the background of a gift, with a tip that points to the line.</summary>
/// <param name="IsLit">Whether the gift shines, because the player can claim it now.</param>
internal sealed record GiftLook(EGiftState State, bool IsLeft, bool IsLit) : Look
{
    private static readonly Dictionary<EGiftState, Shade> Faces = new()
    {
        [EGiftState.Close] = new(Palette.Rgb(0x5A78D6), Palette.Rgb(0x33458C)),
        [EGiftState.Open] = new(Palette.Rgb(0xFFE98A), Palette.Rgb(0xFFB42A)),
        [EGiftState.Got] = new(Palette.Rgb(0x7FD08A), Palette.Rgb(0x3E9A5A)),
    };

    protected override (float Sides, float Below) Overhang => (70, 70);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        if (IsLit) canvas.Shadow(new Box(-6, -10, Width + 12, Height + 20, 50), Palette.Rgb(0xFFF3A0).Fade(0.95f), 26);
        painter.Draw(new PanelLook(Faces[State]) { Width = Width, Height = Height, Radius = 40 });
        var (edge, way) = IsLeft ? (Width + 2, 30) : (-2, -30);
        canvas.Fill([new(edge, Height / 2 - 24), new(edge + way, Height / 2), new(edge, Height / 2 + 24)], Palette.Ink);
    }
}
