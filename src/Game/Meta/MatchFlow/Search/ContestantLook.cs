using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>Draws a player's name, rank, rating and crit bonus, aligned to one side.</summary>
internal sealed record ContestantLook(string Name, string Rank, string Rating, string Crit, bool IsRight) : Look, IText
{
    string IText.Text => Name;

    public override void Paint(Painter painter)
    {
        var align = IsRight ? TextAlign.Right : TextAlign.Left;
        painter.Write(Name.ToUpperInvariant(), IsRight ? Width : 0, 66, Lettering.Loud(72), align, Width);
        PaintLine(painter, 134, Rating, Lettering.Loud(60, Palette.YellowText), ("items/rating-points", 64), (Rank, 96));
        PaintLine(painter, 218, Crit, Lettering.Loud(52), ("ui/crit", 64));
    }

    /// <summary>Writes a value with its pictures to the left of it. On the right side, the value ends at the edge.</summary>
    private void PaintLine(Painter painter, float y, string value, TextStyle style, params ReadOnlySpan<(string Name, float Size)> pictures)
    {
        const float air = 14;
        using var text = new TextLayout(painter.Assets.Fonts, value, style);
        var x = IsRight ? Width - text.Width : 0;
        if (IsRight)
            foreach (var (_, size) in pictures) x -= size + air;
        for (var i = pictures.Length - 1; i >= 0; i--)
        {
            painter.Picture(pictures[i].Name, x + pictures[i].Size / 2, y, pictures[i].Size);
            x += pictures[i].Size + air;
        }
        painter.Write(value, x, y + 0.36f * style.Size, style, TextAlign.Left);
    }
}
