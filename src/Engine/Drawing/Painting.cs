using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>The finished image of an artwork in main memory. It isn't handed over to the graphics driver yet.</summary>
/// <param name="Area">The image's rectangle in pixels, seen from the artwork's zero point.</param>
/// <param name="Pieces">The parts of the image that have to be drawn.</param>
internal sealed record Painting(SKImage Image, SKRectI Area, PicturePieces Pieces) : IDisposable
{
    public static Painting Of(Artwork artwork, float scale, Surface surface, Assets assets)
    {
        var area = artwork.MeasurePixels(assets, scale);
        var image = surface.Paint(artwork, area, scale, new(assets, images: null));
        return new(image, area, new PictureMap(image).Split());
    }

    public void Dispose() => Image.Dispose();
}
