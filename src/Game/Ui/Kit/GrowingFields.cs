using Corvane.Engine.Drawing;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>Makes fields wider if their text is long in the player's language.</summary>
internal static class GrowingFields
{
    /// <summary>Widens the field until the text fits into it. It grows to both sides alike, as long as there is room on both.</summary>
    /// <param name="air">The space that stays free beside the text, on both sides together.</param>
    /// <param name="room">How far the field may grow to each side.</param>
    public static Box GrowWith(this Box field, Fonts fonts, string text, TextStyle style, float air, (float Left, float Right) room)
    {
        using var layout = new TextLayout(fonts, text, style);
        var growth = Math.Max(0, layout.Width + air - field.Width);
        var (left, right) = (Math.Min(growth / 2, room.Left), Math.Min(growth / 2, room.Right));
        (left, right) = (Math.Min(growth - right, room.Left), Math.Min(growth - left, room.Right));
        return field with { X = field.X - left, Width = field.Width + left + right };
    }
}
