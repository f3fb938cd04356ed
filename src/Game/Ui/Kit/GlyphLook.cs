using Corvane.Engine.Drawing;

namespace Corvane.Ui.Kit;

/// <summary>A symbol of one colour.</summary>
/// <param name="Name">The name of a glyph in the content folder.</param>
public sealed record GlyphLook(string Name, Shade Colour) : Look
{
    /// <summary>How far the outline stands out around the symbol, in canvas units. 0 for no outline.</summary>
    public float Outline { get; init; }

    protected override (float Sides, float Below) Overhang => (Outline, Outline);

    public override void Paint(Painter painter)
    {
        var (canvas, scale) = (painter.Canvas, Math.Min(Width, Height) / 512);
        canvas.Save();
        canvas.Translate((Width - 512 * scale) / 2, (Height - 512 * scale) / 2);
        canvas.Scale(scale);
        canvas.Fill(painter.Assets.Glyph(Name), Colour, Outline / scale, Palette.Ink);
        canvas.Restore();
    }
}
