using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>A card with a question mark, in place of one that the player doesn't know yet.</summary>
public sealed record HiddenCardLook(Shade Face, SKColor Sign) : Look
{
    /// <summary>The cards of the player, of his rival, and of his partner in co-op.</summary>
    public static readonly HiddenCardLook Own = new(new(Palette.Rgb(0x4F9CF0), Palette.Rgb(0x1E3F9E)), Palette.Rgb(0xC4E4FF)),
        Rival = new(new(Palette.Rgb(0xE5566A), Palette.Rgb(0x8A1C3E)), Palette.Rgb(0xFFC0B8)),
        Partner = new(new(Palette.Rgb(0x3FBF9A), Palette.Rgb(0x17606E)), Palette.Rgb(0xC8FFE8));

    /// <summary>Whether the card is round, as the button of a hero.</summary>
    public bool IsRound { get; init; }

    public override void Paint(Painter painter)
    {
        painter.Canvas.Fill(new Box(0, 0, Width, Height, IsRound ? Width / 2 : Width / 6), Face, 5, Palette.Ink);
        var size = Height * 0.63f;
        painter.Write("?", Width / 2, Height / 2 + size * 0.35f, Lettering.Loud(size, Sign));
    }
}
