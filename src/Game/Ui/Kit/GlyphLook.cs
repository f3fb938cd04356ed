using Corvane.Engine.Drawing;

namespace Corvane.Ui.Kit;

/// <summary>A sign of one colour.</summary>
/// <param name="Name">Of the content folder's glyphs.</param>
public sealed record GlyphLook(string Name, Shade Colour) : Look
{
    /// <summary>How far its outline stands out.</summary>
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
