using Corvane.Engine.Drawing;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>On the card of a tower with talents: the number of their highest section.</summary>
/// <param name="Section">Counted from 0.</param>
/// <param name="IsBought">Otherwise the card only could have them.</param>
public readonly record struct TalentMark(int Section, bool IsBought)
{
    /// <summary>Nothing for a tower without talents.</summary>
    public static TalentMark? Of(int section, bool isBought = true) => section < 0 ? null : new(section, isBought);

    public void Paint(Painter painter, float x, float y, float size)
    {
        painter.Picture("items/talent-token", x, y, size, 1, IsBought ? null : Filters.NotFound);
        painter.Write($"{Section + 1}", x + size * 0.3f, y + size * 0.46f, Lettering.Loud(size * 0.6f), TextAlign.Centre);
    }
}
