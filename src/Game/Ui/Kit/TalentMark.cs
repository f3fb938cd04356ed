using Corvane.Engine.Drawing;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>A sign on the card of a tower with talents, with the number of its highest section of talents.</summary>
/// <param name="Section">The index of the section, from 0 on.</param>
/// <param name="IsBought">Whether the player has bought the talents of this section. If not, the sign is grey.</param>
public readonly record struct TalentMark(int Section, bool IsBought)
{
    /// <summary>Creates the sign for a section of talents. Null if the index is negative, as for a tower without talents.</summary>
    public static TalentMark? Of(int section, bool isBought = true) => section < 0 ? null : new(section, isBought);

    public void Paint(Painter painter, float x, float y, float size)
    {
        painter.Picture("items/talent-token", x, y, size, 1, IsBought ? null : Filters.NotFound);
        painter.Write($"{Section + 1}", x + size * 0.3f, y + size * 0.46f, Lettering.Loud(size * 0.6f), TextAlign.Centre);
    }
}
