using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Text;

/// <summary>An artwork that shows a text in a field. If the text doesn't fit, it is made smaller.</summary>
/// <param name="Wraps">Whether the text may be broken into several lines.</param>
public sealed record TextArt(string Text, TextStyle Style, float Width, float Height, TextAlign Align = TextAlign.Centre, bool Wraps = false) : Artwork
{
    private Box Field => new(0, 0, Width, Height);

    public override SKRect Measure(Assets assets)
    {
        using var layout = Lay(assets);
        return layout.Measure(Field, Align);
    }

    public override void Paint(Painter painter)
    {
        using var layout = Lay(painter.Assets);
        layout.Draw(painter.Canvas, Field, Align);
    }

    private TextLayout Lay(Assets assets) => new(assets.Fonts, Text, Style, Width, Height, Wraps);
}

public static class Writing
{
    /// <summary>Writes a line of text. It is shaped anew each time, so this is for painting artworks and too slow for each frame.</summary>
    /// <param name="x">The beginning, the middle or the end of the line, depending on <paramref name="align"/>.</param>
    /// <param name="y">The baseline: 0.36 of the size below the middle of capitals.</param>
    /// <param name="most">The greatest width: a longer text is made smaller. 0 if there is none.</param>
    public static void Write(this Painter painter, string text, float x, float y, TextStyle style, TextAlign align = TextAlign.Centre, float most = 0)
    {
        using var layout = new TextLayout(painter.Assets.Fonts, text, style, most);
        var middle = y - 0.36f * style.Size;
        layout.Draw(painter.Canvas, new(x, middle, 0, 0), align);
    }
}
