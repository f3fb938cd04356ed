using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>An artwork that shows a picture of the content folder, in a square round its zero point.</summary>
/// <param name="Filter">
/// Changes the picture's colours. Two artworks are only equal if they use the same filter object, so keep it instead of creating a new one.
/// </param>
public sealed record PictureArt(string Name, float Size, SKColorFilter? Filter = null, bool Mirrored = false) : Artwork
{
    public override SKRect Measure(Assets assets) => Box.Centred(0, 0, Size, Size);

    public override void Paint(Painter painter)
    {
        if (Mirrored) painter.Canvas.Scale(-1, 1);
        painter.Picture(Name, 0, 0, Size, 1, Filter);
    }
}
